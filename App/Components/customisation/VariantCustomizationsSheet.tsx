import { CustomizationList } from './CustomizationList'
import { variantUnitPrice } from './customisationGroups'
import type { CustomizationsSheetProps } from './sheets.types'

/** "Your Customizations" of an item with variants. */
export const VariantCustomizationsSheet = (props: CustomizationsSheetProps) => (
  <CustomizationList {...props} unitPrice={variantUnitPrice} />
)
