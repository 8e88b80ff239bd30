import { isSoldOut, type ToppingOption } from '../../records/menu'

// The chosen options are marked on the menu's own records. Items share them, so every sheet first clears the marks.

/** Returns the options that can be chosen. An option with others inside is only their heading. */
export const flattenOptions = (options: ToppingOption[]): ToppingOption[] =>
  options.flatMap(option => (option.items?.length ? option.items : [option]))

/** Like `flattenOptions`, but without sold-out options. */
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
