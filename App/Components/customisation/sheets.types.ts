import type { CartLine } from '../../records/cart'
import type { ToppingGroup, VariantToppingsData, WizardStep } from '../../records/customisation'
import type { MenuItem, ToppingOption } from '../../records/menu'
import type { Loose } from '../../records/readers'

/** What the choice sheets of an item have in common. Mount a sheet afresh for each opening: it then starts anew. */
export type OptionsSheetProps = {
  menuItem: MenuItem
  showSheet?: boolean
  /** May come more than once for one closing. */
  onClose?: () => void
}

/** Sheets that can also be drawn within an item's detail, which then has the picture, the texts and the button. */
export type EmbeddableSheetProps = OptionsSheetProps & {
  /** Only the choices. They add nothing by themselves: the detail runs what stands in `onAddClickRef`. */
  embeddedView?: boolean
  onAddClickRef?: { current: (() => void) | null | undefined }
  /** Embedded: what one unit costs as chosen, as the cart will count it; at the start and after each change. */
  onPriceChange?: (price: number) => void
  /** "cart" when the detail was opened from the cart: it then stays open after an add. */
  source?: string
  isDetailBottomSheet?: boolean
  /** Closes the detail's sheet; elsewhere the choices go back one screen. */
  handleOnClose?: () => void
  /** Leaves out the item's picture, which is on screen already. */
  isDetailView?: boolean
}

export type VariantToppingsSheetProps = EmbeddableSheetProps & {
  /** What `getTemplateWithSectionsV2` gives for an item with variants */
  toppingsData: VariantToppingsData
  /** Gets the variant with its toppings: the only part of the item's line. */
  onAddClick?: (variantLine: CartLine) => void
  /** Embedded: told true when no variant is in stock, and never false. */
  onCtaDisabledChange?: (isDisabled: boolean) => void
}

export type ToppingGroupsSheetProps = EmbeddableSheetProps & {
  /** What `getTemplateWithSectionsV2` gives for an item without variants */
  toppingsData: ToppingGroup[]
  /** Gets the chosen options, perhaps none. The sheet stays open until its owner closes it. */
  onAddClick?: (options: ToppingOption[]) => void
}

export type ComboWizardSheetProps = OptionsSheetProps & {
  /** What `getWizardList` gives. With a step that offers nothing, the sheet says so and closes at once. */
  toppingsData: WizardStep[]
  /** Gets the finished line, after `onClose`. */
  onAddClick?: (line: CartLine) => void
}

/** The two "Your Customizations" sheets: the units of an item in the cart, by what was chosen for them */
export type CustomizationsSheetProps = {
  showSheet?: boolean
  menuItemData: MenuItem
  /** "Add New Customization" */
  onItemClick?: () => void
  /** May come more than once for one closing. */
  onClose?: () => void
  /** Called when the last unit has gone. */
  hideSuggestions?: () => void
  /** Called after each unit added or taken out; an open cart screen reloads. */
  onCartChange?: () => void
}

/** One thing to choose: an option, a variant or a pizza. */
export type AnyOption = ToppingOption & MenuItem

export type ToppingOptionRowProps = {
  item?: AnyOption | null
  /** A variant as a card of two in a row */
  isGridView?: boolean
  /** A pizza of a two-for-one, with its picture */
  isBogoVavazView?: boolean
  /** One of many: on while `selectedRadioTopping` is this one */
  isRadio?: boolean
  selectedRadioTopping?: { id?: Loose } | null
  /** One of many as well, but on while the option itself is marked */
  isRadioCheck?: boolean
  showStrikePrice?: boolean
  /** A flat line between others */
  isCombo?: boolean
  /** Both pizzas are chosen: the card only shows itself. */
  bothItemsAdded?: boolean
  embeddedView?: boolean
  isDetailView?: boolean
  onRadioSelected?: (item: AnyOption) => void
  /** Only asked when there is no `onRadioSelected` */
  onCheckboxSelected?: (item: AnyOption) => void
}

/** What the three forms of the row draw */
export type OptionLookProps = ToppingOptionRowProps & {
  item: AnyOption
  isChosen: boolean
  /** Ignores presses for now */
  isDisabled: boolean
  press: () => void
}
