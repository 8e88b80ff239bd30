import { variantUnitPrice } from './customisationGroups'
import { CustomizationList } from './CustomizationList'
import type { CustomizationsSheetProps } from './sheets.types'

/** Shows "Your Customizations" of an item with variants. */
export const VariantCustomizationsSheet = (props: CustomizationsSheetProps) => (
  <CustomizationList {...props} unitPrice={variantUnitPrice} />
)
