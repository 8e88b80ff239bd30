/*
 * Checks the copies that a wizard keeps of its finished steps, both in memory and in the device's
 * storage.
 */
import { getBogoTemplateData, getBogoToppingsData } from '../storage/storageHelpers'
import { wizardSnapshots } from './wizardSnapshots'

test('wizardSnapshots copies finished steps; a repeated step replaces its copy and drops later ones', async () => {
  const base = { id: '1', checked: true }
  const snapshots = wizardSnapshots<string>()
  snapshots.record(0, { bases: [base], toppings: ['cheese'] })
  // Unmarks the shared record, as a next step would. The first snapshot must still say `checked:
  // true`, which a mere reference would lose.
  base.checked = false
  snapshots.record(1, { bases: [base], toppings: [] })
  const [first] = snapshots.steps()
  expect(first).toEqual({ bases: [{ id: '1', checked: true }], toppings: ['cheese'] })
  expect(JSON.parse((await getBogoToppingsData())!)).toEqual([['cheese'], []])

  // Recording index 0 again keeps nothing from before it, so the copy of step 1 goes too.
  snapshots.record(0, { bases: [], toppings: ['corn'] })
  expect(snapshots.steps()).toEqual([{ bases: [], toppings: ['corn'] }])
  snapshots.clear()
  expect(snapshots.steps()).toEqual([])
  expect(await getBogoTemplateData()).toBe('[]')
})
