import { render, screen } from '@testing-library/react-native'
import { Activity } from 'react'
import { Text } from 'react-native'
import { lazyScreen } from './lazyScreen'

test('a pre-rendered screen is complete when it opens, even if its file was loaded in between', async () => {
  const Menu = lazyScreen(async () => () => <Text>Margherita</Text>)
  const menu = <Menu />
  render(<Activity mode="hidden">{menu}</Activity>)
  await Menu.preload()
  screen.rerender(<Activity mode="visible">{menu}</Activity>)
  expect(await screen.findByText('Margherita')).toBeTruthy()
})
