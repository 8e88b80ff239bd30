import { CustomizationList } from './CustomizationList'
import { linePrice } from './embeddedOptions'
import type { CustomizationsSheetProps } from './sheets.types'

/** Shows "Your Customizations" of an item without variants. */
export const CustomizationsSheet = (props: CustomizationsSheetProps) => (
  <CustomizationList {...props} unitPrice={linePrice} />
)
