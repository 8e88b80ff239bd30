import { buildSetting } from './buildSettings'
import { enableCustomFonts } from './flags'

export const BusinessData = {
  /** The brand's business id on the server, sent with nearly every request */
  PARENT_ID: '5',
  NAME: 'brivola',
  DISPLAY_NAME: 'Brivola Vavaz',
  IOS_APP_ID: buildSetting('IOS_APP_ID') ?? '',
  ANDROID_PACKAGE_NAME: 'com.app.tessara.brivola',
  PAYTM_MID: buildSetting('PAYTM_MID') ?? '',
} as const

/**
 * The name below the app's icon and on its first tab. If you change the brand, also change `public/index.html`, which
 * is shown before any script runs, and `scripts/nativeProjects.ts`, which checks the name in the generated projects.
 * `npm run artwork` draws the images that contain it.
 */
export const APP_NAME = 'Brivola'

export const IOS_URL_SCHEME = `${BusinessData.PAYTM_MID}-${BusinessData.PARENT_ID}`
export const IOS_SCHEME = 'brivola://'
export const DEFAULT_CHANNEL_ID = `default${BusinessData.ANDROID_PACKAGE_NAME}_v1`

export const ORDER_TYPES = { DELIVERY: 1, SELP_PICKUP: 2, DINEIN: 3, IN_CAR: 4, DINEIN_PROCESSING: -1 } as const
/** `services/outlets/orderTypes.ts` has the details of each order type. */
export type OrderType = Exclude<(typeof ORDER_TYPES)[keyof typeof ORDER_TYPES], -1>
export const GPS_STATUS = {
  NOT_DETERMINED: 0,
  RESTRICTED: 1,
  DENIED: 2,
  AUTHORIZED: 3,
  AUTHORIZED_ALWAYS: 3,
  AUTHORIZED_WHENINUSE: 4,
} as const
export const ViewTypes = { MENU_SECTION: 1, MENU_SUBSECTION: 2, MENU_ITEM: 3, MENU_NONE: -1 } as const
export const MENU_LIST_VIEW_TYPES = { LIST: 1, GRID: 2, IMAGE: 3 } as const
export const MENU_IMG_TYPE = { SQUARE: 1, RECTANGLE: 2 } as const

const font = (name: string) => (enableCustomFonts ? name : undefined)
/** The weight is part of the family's name. An additional `fontWeight` would make the text bold twice. */
export const FONT_STYLE = {
  INTER_BOLD: font('Gilroy-Bold'),
  INTER_LIGHT: font('Gilroy-Light'),
  INTER_MEDIUM: font('Gilroy-Medium'),
  INTER_REGULAR: font('Gilroy-Regular'),
  INTER_SEMIBOLD: font('Gilroy-SemiBold'),
}

export const rupeeSymbol = '₹'
export const MAX_ITEM_QUANTITY = 99
/** An order within this time after a campaign's message was pressed counts for the campaign, in minutes. */
export const CAMPAIGN_RESET_TIME = 240
export const TIMEZONE_OFFSET = '+05:30'
export const DEFAULT_CART_ITEMS_JSON = '{"items":[]}'
export const DEFAULT_APP_ICON = 'Default'
export const PLIMSEY_PHN = ''
