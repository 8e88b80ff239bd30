import type {
  TemplateCondition,
  TemplateRef,
  ToppingGroup,
  VariantToppingsData,
  WizardStep,
} from '../../records/customisation'
import type { MenuItem, MenuSection, ToppingOption, ToppingTemplate } from '../../records/menu'
import { type Loose, sameId, wholeNumber } from '../../records/readers'

// These functions return the menu's own records, never copies: the sheets mark the chosen options on them.

type Templates = ToppingTemplate[] | null | undefined

/** An item's variants with their toppings, the groups of an item without variants, or an empty record. */
type ItemChoices = VariantToppingsData | ToppingGroup[] | { template?: undefined }

const findTemplate = (id: Loose, templates: Templates): ToppingTemplate | undefined =>
  templates?.find(({ templateId }) => sameId(templateId, id))

const optionsOf = (template: ToppingTemplate): ToppingOption[] => template.template ?? []

/** Finds the groups of these references. `form` puts the options where the group's sheet reads them. */
const groupsOf = (
  refs: TemplateRef[] | undefined,
  templates: Templates,
  form: (options: ToppingOption[]) => ToppingGroup,
): ToppingGroup[] =>
  (refs ?? []).flatMap(({ templateId, minQty, maxQty }) => {
    const template = findTemplate(templateId, templates)
    if (!template) return []
    const options = optionsOf(template)
    return { ...form(options), minQty, maxQty, help_text: options[0]?.help_text }
  })

export function getTemplateWithSectionsV2(item: MenuItem | null | undefined, templates: Templates): ItemChoices {
  if (item?.variants?.length) {
    for (const variant of item.variants)
      variant.toppings = groupsOf(variant.templates, templates, items => ({
        items,
        sectionName: items[0]?.sectionName,
      }))
    return { sectionName: item.itemName, template: item.variants }
  }
  if (item?.templates?.length) return groupsOf(item.templates, templates, template => ({ template, sectionName: '' }))
  return {}
}

/** Several references can share options: the limits of the last one count. */
function limitOptions(options: ToppingOption[], min: Loose, max: Loose): ToppingOption[] {
  for (const option of options) {
    option.addon_item_selection_min = min
    option.addon_item_selection_max = max
  }
  return options
}

/** Returns the toppings of a two-for-one pizza, one list for each reference. */
export const getTemplateIfExistsV4 = (
  refs: TemplateRef[] | null | undefined,
  templates: Templates,
): ToppingOption[][] =>
  (refs ?? []).flatMap(({ templateId, minQty, maxQty }) => {
    const template = findTemplate(templateId, templates)
    return template ? [limitOptions(optionsOf(template), minQty, maxQty)] : []
  })

/** Returns the options of the last id that exists. `ids` are joined by ",". */
export function getTemplateIfExists(ids: Loose, templates: Templates): ToppingOption[] {
  const named = String(ids ?? '')
    .split(',')
    .map(id => findTemplate(id, templates))
  return named.findLast(template => template !== undefined)?.template ?? []
}

/** Returns the toppings of a combo's step. The wizard expects a list with one entry. */
export function getTemplateIfExistsV2(
  condition: TemplateCondition | null | undefined,
  templates: Templates,
): { templates: ToppingOption[] }[] {
  const template = findTemplate(condition?.addOnId, templates)
  if (!condition || !template) return []
  const { addon_item_selection_min, addon_item_selection_max } = condition
  return [{ templates: limitOptions(optionsOf(template), addon_item_selection_min, addon_item_selection_max) }]
}

/** Returns a combo's steps, or null if one of them can't be built. */
export function getWizardList(item: MenuItem | null | undefined, templates: Templates): WizardStep[] | null {
  const steps = item?.templates ?? []
  for (const step of steps) {
    // Only the number 1 counts; the text "1" doesn't.
    if (step.isPPItem !== 1) return null
    step.templateIdList = getTemplateIfExists(step.templateId, templates)
    step.templates = (step.tempCond ?? []).map(condition => getTemplateIfExistsV2(condition, templates))
  }
  return steps
}

const oneOfOne = { minQty: 1, maxQty: 1, isPPItem: 1 }

/** Returns two steps for a two-for-one item. The steps are new records, but their pizzas are the menu's own. */
export const getWizardListV2 = (
  steps: WizardStep[] | null | undefined,
  templates: Templates,
): WizardStep[] | undefined =>
  steps?.length
    ? steps.map(step => ({
        ...step,
        ...oneOfOne,
        vavazTemplates: getTemplateIfExists(step.vavazTemplateId, templates),
      }))
    : undefined

export const getDiscountFlowWizardListV2 = (
  first: ToppingOption[] | undefined,
  second: ToppingOption[] | undefined,
): WizardStep[] => [first, second].map(vavazTemplates => ({ ...oneOfOne, templates: [], vavazTemplates }))

/** Returns the choices for an item of a discount offer, which is a variant of a variant. */
export function getDiscountFlowVavazItems(
  id: Loose,
  menu: MenuSection[] | null | undefined,
  templates: Templates,
): ItemChoices {
  if (!templates) return []
  const variants = (menu ?? []).flatMap(section => (section.items ?? []).flatMap(item => item.variants ?? []))
  const found = variants.flatMap(variant => variant.variants ?? []).find(record => sameId(record.id, id))
  return found ? getTemplateWithSectionsV2(found, templates) : []
}

/** Returns the hint under a group's name; null if the group has no maximum. */
export function getHelperText(minQty: Loose, maxQty: Loose): string | null {
  const min = wholeNumber(minQty)
  const max = wholeNumber(maxQty)
  if (max === 0) return null
  if (min === 1 && max === 1) return 'Please select any one option'
  if (min === 0) return `You can choose up to ${max} option(s)`
  return `Select a minimum of ${min} and a maximum of ${max}`
}
