import { createNavigationContainerRef, NavigationContainer } from '@react-navigation/native'
import { createNativeStackNavigator } from '@react-navigation/native-stack'
import { act, render, screen } from '@testing-library/react-native'
import { useEffect } from 'react'
import { Text } from 'react-native'
import { NavigationService } from './NavigationService'
import { navigateAndResetAfter, hideUntilFocused } from './navigateAndResetAfter'
import type { Routes } from './routes'

jest.mock('../platform/phoneOs', () => ({ isBrowser: true }))
jest.useFakeTimers()

const Stack = createNativeStackNavigator<Routes>()
const ask = jest.fn()
const tell = jest.fn()
const Locating = () => <Text>Locating</Text>
function Home() {
  useEffect(() => {
    ask()
    return tell
  }, [])
  return <Text>Home</Text>
}
const pass = (time: number) => act(async () => void (await jest.advanceTimersByTimeAsync(time)))

test('a pre-rendered screen sends no requests until it opens', async () => {
  const navigator = createNavigationContainerRef<Routes>()
  render(
    <NavigationContainer ref={navigator}>
      <Stack.Navigator screenLayout={({ route, children }) => <>{hideUntilFocused(route.key, children)}</>}>
        <Stack.Screen name="LocationLoadingScreen" component={Locating} />
        <Stack.Screen name="HomeScreen" component={Home} />
      </Stack.Navigator>
    </NavigationContainer>,
  )
  NavigationService.setTopLevelNavigator(navigator)
  act(() => navigateAndResetAfter(500, 'HomeScreen', { orderactive: 'Explore' }))
  await pass(450)
  const rendered = screen.getByText('Home', { includeHiddenElements: true })
  expect(navigator.getCurrentRoute()).toMatchObject({ name: 'LocationLoadingScreen' })
  expect(ask).not.toHaveBeenCalled()

  await pass(100)
  expect(screen.getByText('Home')).toBe(rendered)
  expect(navigator.getRootState()?.routes).toMatchObject([{ name: 'HomeScreen', params: { orderactive: 'Explore' } }])
  expect(ask).toHaveBeenCalledTimes(1)
  expect(tell).not.toHaveBeenCalled()
})
