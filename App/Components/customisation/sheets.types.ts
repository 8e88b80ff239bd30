import type { CartLine } from '../../records/cart'
import type { ToppingGroup, VariantToppingsData, WizardStep } from '../../records/customisation'
import type { MenuItem, ToppingOption } from '../../records/menu'
import type { Loose } from '../../records/readers'

/** Props of all sheets with an item's options. Mount a new sheet for each opening, so that it starts again. */
export type OptionsSheetProps = {
  menuItem: MenuItem
  showSheet?: boolean
  /** Can be called more than once. */
  onClose?: () => void
}

/**
 * Returns a function that adds what is chosen now; undefined if something is missing, which the customer is told. Pass
 * true to close the item's details.
 */
export type PrepareAdd = () => ((closesDetail: boolean) => void) | undefined

/** Props of sheets that can also be embedded in an item's details, which then show the item and the button. */
export type EmbeddableSheetProps = OptionsSheetProps & {
  /** Shows only the options. The details add them with `onAddClickRef`. */
  embeddedView?: boolean
  onAddClickRef?: { current: PrepareAdd | null }
  /** Called with the price of one unit at the start and after each change, if embedded */
  onPriceChange?: (price: number) => void
  /** With "cart", the details were opened from the cart and stay open after adding. */
  source?: string
  isDetailBottomSheet?: boolean
  /** Closes the sheet with the item's details */
  handleOnClose?: () => void
  /** Leaves out the image, which is already visible */
  isDetailView?: boolean
}

export type VariantToppingsSheetProps = EmbeddableSheetProps & {
  /** The result of `getTemplateWithSectionsV2` for an item with variants */
  toppingsData: VariantToppingsData
  /** Called with the variant and its toppings, the only part of the item's line */
  onAddClick?: (variantLine: CartLine) => void
  /** Called with true if all variants are sold out, and never with false. Only if embedded */
  onCtaDisabledChange?: (isDisabled: boolean) => void
}

export type ToppingGroupsSheetProps = EmbeddableSheetProps & {
  /** The result of `getTemplateWithSectionsV2` for an item without variants */
  toppingsData: ToppingGroup[]
  /** Called with the chosen options, if any. The parent must close the sheet. */
  onAddClick?: (options: ToppingOption[]) => void
}

export type ComboWizardSheetProps = OptionsSheetProps & {
  /** The result of `getWizardList`. If a step has no items, the sheet shows an error and closes. */
  toppingsData: WizardStep[]
  /** Called with the complete line, after `onClose` */
  onAddClick?: (line: CartLine) => void
}

/** Props of the two "Your Customizations" sheets, which list the units of an item by their options */
export type CustomizationsSheetProps = {
  showSheet?: boolean
  menuItemData: MenuItem
  /** Called by "Add New Customization" */
  onItemClick?: () => void
  /** Can be called more than once. */
  onClose?: () => void
  /** Called when the last unit has been removed */
  hideSuggestions?: () => void
  /** Called after each change. An open cart screen then reloads. */
  onCartChange?: () => void
}

/** An option, a variant or a pizza */
export type AnyOption = ToppingOption & MenuItem

export type ToppingOptionRowProps = {
  item?: AnyOption | null
  /** Shows a variant as a card, two of which fit in a row */
  isGridView?: boolean
  /** Shows a pizza of a two-for-one item with its image */
  isBogoVavazView?: boolean
  /** A radio button. It is chosen if `selectedRadioTopping` is this item. */
  isRadio?: boolean
  selectedRadioTopping?: { id?: Loose } | null
  /** A radio button. It is chosen if the option is marked. */
  isRadioCheck?: boolean
  showStrikePrice?: boolean
  /** Shows a row without a border, with a line below it */
  isCombo?: boolean
  /** Both pizzas are chosen, so the card can't be pressed. */
  bothItemsAdded?: boolean
  embeddedView?: boolean
  isDetailView?: boolean
  onRadioSelected?: (item: AnyOption) => void
  /** Used only without `onRadioSelected` */
  onCheckboxSelected?: (item: AnyOption) => void
}

/** Props of the three kinds of rows */
export type OptionLookProps = ToppingOptionRowProps & {
  item: AnyOption
  isChosen: boolean
  /** True if the row can't be pressed */
  isDisabled: boolean
  press: () => void
}
