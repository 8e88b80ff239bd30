import type { MenuItem, ToppingOption } from './menu'
import type { Loose } from './readers'

/** Options that an item offers, and how many of them may be chosen. */
export type TemplateRef = {
  /** Only a text names a template. */
  templateId?: Loose
  minQty?: Loose
  maxQty?: Loose
}

/** The same for the toppings of a combo's step. */
export type TemplateCondition = {
  /** Only a text names a template. */
  addOnId?: Loose
  addon_item_selection_min?: Loose
  addon_item_selection_max?: Loose
}

/** One group of options: a variant's stand in `items`, those of an item without variants in `template`. */
export type ToppingGroup = {
  items?: ToppingOption[]
  template?: ToppingOption[]
  minQty?: Loose
  maxQty?: Loose
  sectionName?: string
  help_text?: string
}

/** The variants of an item, each with its `toppings`. */
export type VariantToppingsData = { sectionName?: string; template: MenuItem[] }

/** A step of a combo or a two-for-one item; `templateId` joins several ids by ",". */
export type WizardStep = TemplateRef & {
  /** Only the number 1 makes a step that can be built. */
  isPPItem?: Loose
  headerName?: string
  help_text?: string
  tempCond?: TemplateCondition[]
  vavazTemplateId?: Loose

  /** Added when the wizard is built: what a combo's step offers, and the toppings to it … */
  templateIdList?: ToppingOption[]
  templates?: { templates: ToppingOption[] }[][]
  /** … and the pizzas of a two-for-one step. */
  vavazTemplates?: ToppingOption[]
}
