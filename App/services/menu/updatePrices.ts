import type { Loose } from '../../records/readers'

/** A section, item, variant, group or option */
type MenuRecord = { id?: Loose; templateId?: Loose; sectionId?: Loose }

const changingFields = ['sp', 'mrp', 'status', 'out_of_stock', 'quantity', 'iQty']
const innerLists = ['items', 'variants', 'template', 'list1', 'list2']

/**
 * Writes the prices and the stock of a newer menu into the records of the previous one: open sheets and wizards go on
 * using those, because the customer's choices are marked on them.
 */
export function updatePrices(previous: unknown, latest: unknown) {
  if (!Array.isArray(previous) || !Array.isArray(latest)) return
  const latestByKey = new Map(latest.map((record: MenuRecord) => [keyOf(record), record as Record<string, unknown>]))
  for (const record of previous as (MenuRecord & Record<string, unknown>)[]) {
    const update = latestByKey.get(keyOf(record))
    if (!update) continue
    for (const field of changingFields) if (field in update) record[field] = update[field]
    for (const list of innerLists) updatePrices(record[list], update[list])
  }
}

const keyOf = ({ id, templateId, sectionId }: MenuRecord) => String(id ?? templateId ?? sectionId)
