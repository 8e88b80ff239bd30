import type { MenuItem, ToppingOption } from './menu'
import type { Loose } from './readers'

/** Options of an item, and how many of them can be chosen */
export type TemplateRef = {
  templateId?: Loose
  minQty?: Loose
  maxQty?: Loose
}

/** Like `TemplateRef`, but for the toppings of a combo's step */
export type TemplateCondition = {
  addOnId?: Loose
  addon_item_selection_min?: Loose
  addon_item_selection_max?: Loose
}

/** A group of options: in `items` for a variant, in `template` for an item without variants */
export type ToppingGroup = {
  items?: ToppingOption[]
  template?: ToppingOption[]
  minQty?: Loose
  maxQty?: Loose
  sectionName?: string
  help_text?: string
}

/** The variants of an item, each with its `toppings` */
export type VariantToppingsData = { sectionName?: string; template: MenuItem[] }

/** A step of a combo or a two-for-one item. Its `templateId` can be several ids joined by ",". */
export type WizardStep = TemplateRef & {
  /** Without the number 1 here, the customer can't build the item. */
  isPPItem?: Loose
  headerName?: string
  help_text?: string
  tempCond?: TemplateCondition[]
  vavazTemplateId?: Loose

  /** Added by `choiceBuilders`, for combos: the options of the step and their toppings */
  templateIdList?: ToppingOption[]
  templates?: { templates: ToppingOption[] }[][]
  /** Added by `choiceBuilders`, for two-for-one items: the pizzas of the step */
  vavazTemplates?: ToppingOption[]
}
