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

/** The days around which an icon is shown, month and day of the month */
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

/** The icon of this day: the platform's while its time lasts, without one that of a festival. */
export function iconOf(reply: IconReply | undefined, now: Date): string {
  const { status, iconType, startDate, endDate } = reply ?? {}
  if (!iconType || !isValidVal(iconType) || sameId(status, 0)) return festiveIcon(now)
  const window: FestiveWindow | undefined =
    startDate && endDate ? [parseServerTime(startDate), parseServerTime(endDate)] : festiveWindow(iconType, now)
  return isWithinWindow(window, now) ? iconType : DEFAULT_APP_ICON
}

let wantedIcon: string | undefined
let isListening = false

/** Asks for the icon of this outlet and day, and has the phone show it. */
export async function loadAppIcons() {
  if (isBrowser) return
  const { currentStoreData: outlet } = getAppState()
  const user = await getUserData()
  const url = GET_ICONS_API(user?.token, outlet ? outlet.id : '', user?.contactMappingId)
  const reply = await fetchReply<IconReply>(url)
  wantedIcon = iconOf(reply, new Date())
  if (phoneOs() === 'ios') return showWantedIcon()
  // Android closes the app's window when its icon changes: it does so unseen, and never in the middle of something.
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
    // The icon stays as it is; the next look at the home screen tries again.
  }
}
