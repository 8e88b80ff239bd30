import { CustomizationList } from './CustomizationList'
import { plainUnitPrice } from './customisationGroups'
import type { CustomizationsSheetProps } from './sheets.types'

/** "Your Customizations" of an item without variants. */
export const CustomizationsSheet = (props: CustomizationsSheetProps) => (
  <CustomizationList {...props} unitPrice={plainUnitPrice} />
)
