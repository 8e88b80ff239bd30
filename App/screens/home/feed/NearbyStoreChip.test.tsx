import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { getAppState, resetAppState } from '../../../core/AppContext'
import { NavigationService } from '../../../core/NavigationService'
import { addFavoriteOutlet } from '../../../services/outlets/favouriteOutlets'
import { NearbyStoreChip } from './NearbyStoreChip'

jest.mock('../../../services/outlets/favouriteOutlets', () => ({ addFavoriteOutlet: jest.fn() }))
const reset = jest.spyOn(NavigationService, 'navigateAndReset').mockImplementation(() => {})

test('a press on an outlet nearby starts a new order there', async () => {
  jest.useFakeTimers()
  const outlet = { id: 421, locality: 'Banyan Park', city: 'Pune' }
  resetAppState({ currentStoreData: { id: 422 }, addedMenuItems: [{ itemId: '7' }], filterShowOnlyVeg: true })
  render(<NearbyStoreChip item={outlet} />)
  await act(async () => fireEvent.press(screen.getByText('Banyan Park')))
  await act(() => jest.advanceTimersByTimeAsync(10))
  expect(getAppState()).toMatchObject({ addedMenuItems: [], filterShowOnlyVeg: false, goToExplore: false })
  expect(reset).toHaveBeenCalledWith('HomeScreen', { orderactive: 'Explore' })
  expect(addFavoriteOutlet).not.toHaveBeenCalled()
  jest.useRealTimers()
})
