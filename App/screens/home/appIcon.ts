import { DEFAULT_APP_ICON } from '../../config/brand'
import { Screens } from '../../config/Screens'
import { getAppState } from '../../core/AppContext'
import { NavigationService } from '../../core/NavigationService'
import { onForeground } from '../../platform/appLifecycle'
import { launcherIcon, setLauncherIcon } from '../../platform/launcherIcon'
import { isBrowser, phoneOs } from '../../platform/phoneOs'
import { type Loose, sameId } from '../../records/readers'
import { GET_ICONS_API } from '../../services/api/ApiUrls'
import { fetchReply } from '../../services/api/fetchReply'
import { getUserData } from '../../services/storage/storageHelpers'
import { isValidVal } from '../../services/texts/commonUtils'
import { parseServerTime } from '../../services/texts/dateHelpers'

export type IconReply = { status?: Loose; iconType?: string; startDate?: string; endDate?: string }
type FestiveWindow = [start: Date, end: Date]

/** The festival of each icon, which is also shown some days before and after */
const festiveIcons = new Map<string, [month: number, day: number]>([['NewYear', [1, 1]]])
const DAYS_AROUND = 3

export function festiveWindow(name: string, now: Date): FestiveWindow | undefined {
  const [month, day] = festiveIcons.get(name) ?? []
  if (!month || !day) return undefined
  const year = now.getFullYear() + (month === 1 && now.getMonth() === 11 ? 1 : 0)
  return [new Date(year, month - 1, day - DAYS_AROUND), new Date(year, month - 1, day + DAYS_AROUND)]
}

const isWithinWindow = (window: FestiveWindow | undefined, now: Date) =>
  window !== undefined && window[0] <= now && now <= window[1]

const festiveIcon = (now: Date) =>
  [...festiveIcons.keys()].find(name => isWithinWindow(festiveWindow(name, now), now)) ?? DEFAULT_APP_ICON

/** Returns the icon for this day: the server's own during its period, or a festive one if the server names none. */
export function iconOf(reply: IconReply | undefined, now: Date): string {
  const { status, iconType, startDate, endDate } = reply ?? {}
  if (!iconType || !isValidVal(iconType) || sameId(status, 0)) return festiveIcon(now)
  const window: FestiveWindow | undefined =
    startDate && endDate ? [parseServerTime(startDate), parseServerTime(endDate)] : festiveWindow(iconType, now)
  return isWithinWindow(window, now) ? iconType : DEFAULT_APP_ICON
}

let wantedIcon: string | undefined
let isListening = false

/** Requests the app icon for the current outlet and day, and sets it on the phone. */
export async function loadAppIcons() {
  if (isBrowser) return
  const { currentStoreData: outlet } = getAppState()
  const user = await getUserData()
  const url = GET_ICONS_API(user?.token, outlet ? outlet.id : '', user?.contactMappingId)
  const reply = await fetchReply<IconReply>(url)
  wantedIcon = iconOf(reply, new Date())
  if (phoneOs() === 'ios') return showWantedIcon()
  // Android closes the app's window when the icon changes: wait until the app is in the background, with only the home
  // screen open.
  if (!isListening) onForeground(isActive => isActive || (isAtHome() && void showWantedIcon()))
  isListening = true
}

function isAtHome() {
  const routes = NavigationService.getNavigator()?.getRootState()?.routes ?? []
  return routes.length === 1 && routes[0].name === Screens.HomeScreen
}

async function showWantedIcon() {
  try {
    const shown = await launcherIcon()
    if (wantedIcon && shown !== wantedIcon) await setLauncherIcon(wantedIcon)
  } catch {
    // The old icon stays, and the next call tries again.
  }
}
