import { render, screen } from '@testing-library/react-native'
import { resetAppState } from '../../core/AppContext'
import { PackList } from './PackList'

test('packs on offer keep their cards when another one is removed', () => {
  resetAppState({ currentStoreData: { id: '421' } })
  const warned = jest.spyOn(console, 'error').mockImplementation(() => {})
  const packs = ['Margheritas', 'Pepperonis', 'Farmhouses'].map((title, index) => ({ id: String(index + 1), title }))
  render(<PackList source="packs_tab" selectedTab="1" packsData={packs} />)
  screen.rerender(<PackList source="packs_tab" selectedTab="1" packsData={packs.slice(1)} />)
  expect(packs.map(({ title }) => screen.queryAllByText(title).length)).toEqual([0, 1, 1])
  expect(warned).not.toHaveBeenCalled()
  warned.mockRestore()
})
