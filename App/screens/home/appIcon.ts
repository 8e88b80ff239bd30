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
import { platformTime } from '../../services/texts/dateHelpers'

export type IconReply = { status?: Loose; iconType?: string; startDate?: string; endDate?: string }
type Window = [start: Date, end: Date]

/** The days around which an icon is shown, month and day of the month */
const festiveIcons = new Map<string, [month: number, day: number]>([['NewYear', [1, 1]]])
const DAYS_AROUND = 3

export function festiveWindow(name: string, now: Date): Window | undefined {
  const [month, day] = festiveIcons.get(name) ?? []
  if (!month || !day) return undefined
  const year = now.getFullYear() + (month === 1 && now.getMonth() === 11 ? 1 : 0)
  return [new Date(year, month - 1, day - DAYS_AROUND), new Date(year, month - 1, day + DAYS_AROUND)]
}

const holds = (window: Window | undefined, now: Date) => window !== undefined && window[0] <= now && now <= window[1]

const festiveIcon = (now: Date) =>
  [...festiveIcons.keys()].find(name => holds(festiveWindow(name, now), now)) ?? DEFAULT_APP_ICON

/** The icon of this day: the platform's while its time lasts, without one that of a festival. */
export function iconOf(reply: IconReply | undefined, now: Date): string {
  const { status, iconType, startDate, endDate } = reply ?? {}
  if (!iconType || !isValidVal(iconType) || sameId(status, 0)) return festiveIcon(now)
  const window: Window | undefined =
    startDate && endDate ? [platformTime(startDate), platformTime(endDate)] : festiveWindow(iconType, now)
  return holds(window, now) ? iconType : DEFAULT_APP_ICON
}

let wanted: string | undefined
let isWaiting = false

/** Asks for the icon of this outlet and day, and has the phone show it. */
export async function loadAppIcons() {
  if (isBrowser) return
  const { currentStoreData: outlet } = getAppState()
  const user = await getUserData()
  const address = GET_ICONS_API(user?.token, outlet ? outlet.id : '', user?.contactMappingId)
  const reply = await fetchReply<IconReply>(address)
  wanted = iconOf(reply, new Date())
  if (phoneOs() === 'ios') return showWantedIcon()
  // Android closes the app's window when its icon changes: it does so unseen, and never in the middle of something.
  if (!isWaiting) onForeground(isActive => isActive || (isAtHome() && void showWantedIcon()))
  isWaiting = true
}

function isAtHome() {
  const routes = NavigationService.getNavigator()?.getRootState()?.routes ?? []
  return routes.length === 1 && routes[0].name === Screens.HomeScreen
}

async function showWantedIcon() {
  try {
    const shown = await launcherIcon()
    if (wanted && shown !== wanted) await setLauncherIcon(wanted)
  } catch {
    // The icon stays as it is; the next look at the home screen tries again.
  }
}
