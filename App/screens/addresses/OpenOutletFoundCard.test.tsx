import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { switchStore } from '../../services/outlets/switchStore'
import { OpenOutletFoundCard } from './OpenOutletFoundCard'

jest.mock('../../services/outlets/switchStore', () => ({ switchStore: jest.fn() }))

test('the card keeps the last outlet that was found and switches to it', async () => {
  const riverBend = { id: '422', locality: 'River Bend', city: 'Pune' }
  render(<OpenOutletFoundCard address={{ id: '423', locality: 'Tekdi View', city: 'Pune' }} />)
  screen.rerender(<OpenOutletFoundCard address={riverBend} />)
  screen.rerender(<OpenOutletFoundCard address={{}} />)
  expect(screen.getByText('River Bend, Pune')).toBeTruthy()
  await act(async () => fireEvent.press(screen.getByText('Switch to this outlet')))
  expect(switchStore).toHaveBeenCalledWith(riverBend)
})
