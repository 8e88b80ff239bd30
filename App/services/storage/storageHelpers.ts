import { getItem, removeItem, setItem } from '../../platform/keyValueStore'
import type { KeyValueStore } from '../../platform/keyValueStore.types'
import { protectedStore } from '../../platform/protectedStore'
import type { DeliveryAddress } from '../../records/address'
import type { CartAddedPack, CartLine } from '../../records/cart'
import type { TableData } from '../../records/dineIn'
import type { CustomNudgeData } from '../../records/feed'
import type { PushMessage, StoredCampaign } from '../../records/link'
import type { ReorderRecord } from '../../records/order'
import type { StoreData } from '../../records/outlet'
import type { AddedPack } from '../../records/pack'
import { type Loose, sameId } from '../../records/readers'
import type { UserData } from '../../records/user'

// Everything that survives a restart, by its key. No function rejects: data that can't be read counts as missing.

export const storeData = setItem
export const removeValue = removeItem

export async function getData(key: string): Promise<string | null> {
  try {
    return await getItem(key)
  } catch {
    return null
  }
}

/** Returns undefined and stores nothing if the value can't be turned into JSON. */
async function storeJson(key: string, value: unknown): Promise<true | undefined> {
  const text = toJson(value)
  if (text === undefined) return undefined
  await storeData(key, text)
  return true
}

function toJson(value: unknown): string | undefined {
  try {
    return JSON.stringify(value)
  } catch {
    return undefined
  }
}

function fromJson<Value>(text: string | null): Value | null {
  try {
    return text ? JSON.parse(text) : null
  } catch {
    return null
  }
}

const jsonWriter =
  <Value>(key: string) =>
  (value: Value) =>
    storeJson(key, value)
const jsonReader =
  <Value>(key: string) =>
  async () =>
    fromJson<Value>(await getData(key))
/** Returns the stored text, which the caller parses. */
const textReader = (key: string) => () => getData(key)
const flagWriter = (key: string) => async (on: unknown) => void (await storeData(key, on ? 'true' : 'false'))
const flagReader = (key: string) => async () => (await getData(key)) === 'true'

export const setIsLoggedIn = flagWriter('is_loggedin')
const isLoginFlagSet = flagReader('is_loggedin')
/** Returns false if the device has lost the customer's token: the server refuses all requests without it. */
export async function isLoggedIn(): Promise<boolean> {
  if (!(await isLoginFlagSet())) return false
  const user = await getUserData()
  return Boolean(user?.token || user?.api_token)
}

export const saveStoreData = jsonWriter<StoreData | null>('store_data')
export const getStoreData = textReader('store_data')

/** The address that the customer has chosen and the order doesn't have yet, with the time of the choice */
export type ChosenAddress = DeliveryAddress & { timestamp?: number }
export const saveStoreAddress = (address: DeliveryAddress | null) =>
  storeJson('store_address', address && ({ ...address, timestamp: Date.now() } satisfies ChosenAddress))
export const getStoreAddress = textReader('store_address')

export const saveBogoToppingsData = jsonWriter<unknown[]>('bogo_toppings')
export const getBogoToppingsData = textReader('bogo_toppings')

export const saveBogoTemplateData = jsonWriter<unknown[]>('bogo_template')
export const getBogoTemplateData = textReader('bogo_template')

export type UserLocation = {
  latitude: Loose
  longitude: Loose
  formattedAddress?: string
  searchLocation?: string
  sourceLocJson?: unknown
}
export const saveUserLocation = jsonWriter<UserLocation | null>('user_location')
export const getUserLocation = jsonReader<UserLocation>('user_location')

export const saveStoresList = jsonWriter<StoreData[]>('stores_list')
export const getStoresList = jsonReader<StoreData[]>('stores_list')

export const saveReorderList = jsonWriter<ReorderRecord | null>('reorder_list')
export const getReorderList = jsonReader<ReorderRecord>('reorder_list')

export const setHideSplashScreen = flagWriter('hide_splash_screen')
export const getHideSplashScreen = flagReader('hide_splash_screen')

export const setIsPromoShown = flagWriter('is_promo_shown')
export const getIsPromoShown = flagReader('is_promo_shown')

/** An empty text means that no type is chosen. */
export const saveOrderType = jsonWriter<Loose>('order_type')
export const getOrderType = jsonReader<string | number>('order_type')

export const setLastPaymentDate = jsonWriter<Date | string>('last_payment_date')
export const getLastPaymentDate = textReader('last_payment_date')

export const setLastPaymentResponse = jsonWriter<unknown>('last_payment_response')
export const getLastPaymentResponse = textReader('last_payment_response')

/** An empty text means that the message has been handled. */
export const setNotificationData = jsonWriter<PushMessage | ''>('notification_data')
export const getNotificationData = jsonReader<PushMessage | ''>('notification_data')

/** An empty record means that no table is chosen. */
export const saveTableData = jsonWriter<TableData>('table_data')
export const getTableData = jsonReader<TableData>('table_data')

export const setAddedMenuItems = jsonWriter<CartLine[]>('added_menu_items')
export const getAddedMenuItems = textReader('added_menu_items')

/** Instructions for the kitchen, and the order they were written for */
export type WrittenInstructions = { orderId: Loose; text: string }
export const saveWrittenInstructions = jsonWriter<WrittenInstructions>('written_instructions')
export const getWrittenInstructions = jsonReader<WrittenInstructions>('written_instructions')

export const saveAddedPacks = jsonWriter<AddedPack[]>('added_packs')
export const getAddedPacks = textReader('added_packs')

export const saveCartAddedPacks = jsonWriter<CartAddedPack[]>('cart_added_packs')
export const getCartAddedPacks = textReader('cart_added_packs')

export const saveCampaignData = jsonWriter<StoredCampaign>('campaign_data')
export const getCampaignData = jsonReader<StoredCampaign>('campaign_data')

type LinkBeforeChat = { link: string; storedAt: number }
export const saveLinkBeforeChat = jsonWriter<LinkBeforeChat | null>('link_before_chat')
export const getLinkBeforeChat = jsonReader<LinkBeforeChat>('link_before_chat')

export const saveNudgeData = jsonWriter<CustomNudgeData | null>('nudge_data')
export const getNudgeData = jsonReader<CustomNudgeData>('nudge_data')

export const setIsFcmApiCalled = flagWriter('is_fcm_api_called')
export const isFcmApiCalled = flagReader('is_fcm_api_called')

/** Without a token it removes the stored one, so that the phone is registered again for the next customer. */
export async function setFcmToken(token?: string | null): Promise<true> {
  if (token == null) await removeValue('fcm_token')
  else await storeData('fcm_token', token)
  return true
}
export const getFcmToken = textReader('fcm_token')

export async function setMenuListViewType(type: Loose): Promise<true | undefined> {
  if (type == null) return undefined
  await storeData('menu_list_view_type', String(type))
  return true
}
export const getMenuListViewType = textReader('menu_list_view_type')

export async function changeGpsPermission(permission: string): Promise<true> {
  await storeData('gps_permission', permission)
  return true
}
export const getGpsPermission = textReader('gps_permission')

const lastTurns = new Map<string, Promise<unknown>>()

/**
 * Runs the work after all earlier work on this key. Otherwise one change could overwrite another that it hasn't read.
 */
export function runInTurn<Result>(key: string, work: () => Promise<Result>): Promise<Result> {
  const result = (lastTurns.get(key) ?? Promise.resolve()).then(work)
  lastTurns.set(
    key,
    result.catch(() => {}),
  )
  return result
}

// On phones the customer's tokens are in the protected store, under the same key as the record.
const USER_KEY = 'user_data'

export const saveUserData = (user: UserData | null) =>
  runInTurn(USER_KEY, async () => {
    if (!protectedStore) return storeJson(USER_KEY, user)
    const record = await protectTokens(protectedStore, user)
    return storeJson(USER_KEY, record)
  })

export const getUserData = (): Promise<UserData | null> =>
  runInTurn(USER_KEY, async () => {
    const user = fromJson<UserData>(await getData(USER_KEY))
    // Records of earlier versions still contain the token.
    if (!user || user.token || !protectedStore) return user
    const tokens = await readProtectedTokens(protectedStore, user)
    return { ...user, ...tokens }
  })

/** Returns the record without its tokens, or the whole record if the protected store fails. */
async function protectTokens(store: KeyValueStore, user: UserData | null): Promise<UserData | null> {
  const { token, api_token, ...rest } = user ?? {}
  const { contactMappingId } = rest
  try {
    if (token || api_token) await store.setItem(USER_KEY, JSON.stringify({ token, api_token, contactMappingId }))
    else await store.removeItem(USER_KEY)
    return user && rest
  } catch {
    return user
  }
}

/**
 * Returns only this customer's tokens. A full Android phone reports no error if it can't store new ones, and has the
 * previous ones again after a restart.
 */
async function readProtectedTokens(
  store: KeyValueStore,
  user: UserData,
): Promise<Pick<UserData, 'token' | 'api_token'>> {
  try {
    const { contactMappingId: owner, ...tokens } = fromJson<UserData>(await store.getItem(USER_KEY)) ?? {}
    return owner == null || sameId(owner, user.contactMappingId) ? tokens : {}
  } catch {
    return {}
  }
}

/** Removes the customer, the outlet and the address. Cart, packs, table and push token stay. */
export async function clearAuth(): Promise<true> {
  await setIsLoggedIn(false)
  await saveStoreData(null)
  await saveStoreAddress(null)
  await saveUserData(null)
  await setIsPromoShown(false)
  return true
}
