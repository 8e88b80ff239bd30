type Find = (id: string) => object | undefined

const kinds = new Map<string, Find>()

/** Lets tests look at a record and change it by its id: "outlet", "item", "customer", "order". */
export const openRecords = (kind: string, find: Find) => void kinds.set(kind, find)

/** The record that a control names, as in { outlet: "421" }. */
export function findOpenRecord(named: Record<string, unknown>): object | undefined {
  for (const [kind, find] of kinds) if (kind in named) return find(String(named[kind]))
  return undefined
}
