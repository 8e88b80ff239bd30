import { isSoldOut, type ToppingOption } from '../../records/menu'

// What a customer has chosen is marked on the menu's own options. Dishes share them, so every sheet starts by clearing
// the marks that it reads.

/** What can be chosen: an option with others inside is only their heading. */
export const flattenOptions = (options: ToppingOption[]): ToppingOption[] =>
  options.flatMap(option => (option.items?.length ? option.items : [option]))

/** The same without what is sold out */
export const optionsInStock = (options: ToppingOption[]): ToppingOption[] =>
  flattenOptions(options).filter(option => !isSoldOut(option))

const withInner = (options: ToppingOption[]): ToppingOption[] =>
  options.flatMap(option => [option, ...(option.items ?? [])])

export const chosenOptions = (options: ToppingOption[]): ToppingOption[] =>
  withInner(options).filter(option => option.checked)

export function clearMarks(options: ToppingOption[]) {
  for (const option of withInner(options)) {
    option.checked = false
    option.page = -1
  }
}
