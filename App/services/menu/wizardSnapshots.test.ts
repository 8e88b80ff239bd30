import type { ToppingOption } from '../../records/menu'
import { getBogoTemplateData, getBogoToppingsData } from '../storage/storageHelpers'
import { wizardSnapshots } from './wizardSnapshots'

const cheese = [{ id: '7', itemName: 'Cheese' }]

test('wizardSnapshots copies finished steps; a repeated step replaces its copy and drops later ones', async () => {
  const base = { id: '1', checked: true }
  const snapshots = wizardSnapshots<ToppingOption[]>()
  snapshots.record(0, { bases: [base], toppings: [cheese] })
  base.checked = false
  snapshots.record(1, { bases: [base], toppings: [] })
  const [first] = snapshots.steps()
  expect(first).toEqual({ bases: [{ id: '1', checked: true }], toppings: [cheese] })
  expect(JSON.parse((await getBogoToppingsData())!)).toEqual([[cheese], []])

  snapshots.record(0, { bases: [], toppings: [] })
  expect(snapshots.steps()).toEqual([{ bases: [], toppings: [] }])
  snapshots.clear()
  expect(snapshots.steps()).toEqual([])
  expect(await getBogoTemplateData()).toBe('[]')
})

test('a finished step keeps its choices, but gets the prices of a newer menu', () => {
  const [pizza, corn, largeCorn] = [
    { id: '1', sp: '259', checked: true },
    { id: '7', sp: '40', checked: true },
    { id: '7', sp: '60', checked: false },
  ]
  const snapshots = wizardSnapshots<ToppingOption[]>()
  snapshots.record(0, { bases: [pizza], toppings: [[corn], [largeCorn]] })
  Object.assign(pizza, { sp: '279', checked: false })
  Object.assign(corn, { sp: '45', checked: false })
  expect(snapshots.steps()).toEqual([
    { bases: [{ id: '1', sp: '279', checked: true }], toppings: [[{ id: '7', sp: '45', checked: true }], [largeCorn]] },
  ])
})
