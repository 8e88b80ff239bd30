import type { ReactNode } from 'react'
import type { MenuItem, ToppingOption } from '../../records/menu'
import { hasVariants } from '../../records/menu'
import { ComboWizardSheet } from '../customisation/ComboWizardSheet'
import { CustomizationsSheet } from '../customisation/CustomizationsSheet'
import { ToppingGroupsSheet } from '../customisation/ToppingGroupsSheet'
import { VariantCustomizationsSheet } from '../customisation/VariantCustomizationsSheet'
import { VariantToppingsSheet } from '../customisation/VariantToppingsSheet'
import { useClosingSheet } from './useClosingSheet'
import type { ItemSheet, useItemAdd } from './useItemAdd'

type ItemSheetsProps = {
  item: MenuItem
  adding: ReturnType<typeof useItemAdd>
  /** Called when the last unit has been removed */
  hideSuggestions?: () => void
  onCartChange?: () => void
  /** The sheet with the item's details. Missing inside these details, where the image is already visible. */
  detail?: ReactNode
}

export function ItemSheets(props: ItemSheetsProps) {
  const { sheet } = props.adding
  if (!sheet) return null
  return sheet.kind === 'detail' ? props.detail : <OpenSheet key={sheet.kind} {...props} sheet={sheet} />
}

function OpenSheet(props: ItemSheetsProps & { sheet: ItemSheet }) {
  const { item, adding, sheet, hideSuggestions, onCartChange } = props
  const { isOpen, close } = useClosingSheet(adding.closeSheet)
  const shared = { menuItem: item, showSheet: isOpen, onClose: close }
  const isDetailView = !props.detail
  function addOptions(options: ToppingOption[]) {
    adding.addOptions(options)
    close()
  }
  switch (sheet.kind) {
    case 'variants':
      return (
        <VariantToppingsSheet
          {...shared}
          isDetailView={isDetailView}
          toppingsData={sheet.data}
          onAddClick={adding.addVariant}
        />
      )
    case 'groups':
      return (
        <ToppingGroupsSheet {...shared} isDetailView={isDetailView} toppingsData={sheet.data} onAddClick={addOptions} />
      )
    case 'combo':
      return <ComboWizardSheet {...shared} toppingsData={sheet.data} onAddClick={adding.addLine} />
    case 'customisations': {
      const Customizations = hasVariants(item) ? VariantCustomizationsSheet : CustomizationsSheet
      return (
        <Customizations
          showSheet={isOpen}
          menuItemData={item}
          onClose={close}
          onItemClick={adding.addNew}
          hideSuggestions={hideSuggestions}
          onCartChange={onCartChange}
        />
      )
    }
    default:
      return null
  }
}
