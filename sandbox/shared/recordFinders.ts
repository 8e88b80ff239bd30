type Find = (id: string) => object | undefined

const finders = new Map<string, Find>()

/** Lets the control "record" find records by their id: "outlet", "item", "customer" or "order". */
export const registerRecords = (kind: string, find: Find) => void finders.set(kind, find)

/** Returns the record that a control names, as in { outlet: "421" }. */
export function findRecord(instructions: Record<string, unknown>): object | undefined {
  for (const [kind, find] of finders) if (kind in instructions) return find(String(instructions[kind]))
  return undefined
}
