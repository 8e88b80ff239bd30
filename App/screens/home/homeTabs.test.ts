import { openMenu } from '../../services/menu/openMenu'
import { homeTabs } from './homeTabs'

jest.mock('../../services/menu/openMenu', () => ({ openMenu: jest.fn() }))

const labels = (outlet: Parameters<typeof homeTabs>[0]) => homeTabs(outlet).map(({ label }) => label)

test.each([
  [null, ['Brivola', 'Cart', 'Menu']],
  [{ package_locker: '1' }, ['Brivola', 'Cart', 'Menu', 'Packs', 'BV Rewards']],
  [{ package_locker: 1, tessara_pay: 1 }, ['Brivola', 'Cart', 'Menu', 'BV Rewards', 'Pay']],
  [{ hideWallet: '1' }, ['Brivola', 'Cart', 'Menu']],
  [{ hideWallet: 1 }, ['Brivola', 'Cart', 'Menu', 'BV Rewards']],
  [{ feedFlow: '1', hideWallet: '1' }, ['Brivola', 'Cart', 'Categories']],
  [{ feedFlow: 1, hideWallet: '1' }, ['Brivola', 'Cart', 'Menu']],
])('homeTabs of an outlet with %j returns %j', (outlet, expected) => {
  expect(labels(outlet)).toEqual(expected)
})

test.each([
  ['1', true],
  [1, true],
  ['0', false],
])('with feedFlow %j, a press on the menu tab opens a separate screen: %s', (feedFlow, opens) => {
  const order = homeTabs({ feedFlow }).find(({ key }) => key === 'Order')
  expect(order?.onPress === openMenu).toBe(opens)
})
