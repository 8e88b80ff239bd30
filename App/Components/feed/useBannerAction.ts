import { useState } from 'react'
import { Screens } from '../../config/Screens'
import { UPDATE_GO_TO_LOCKER, UPDATE_GO_TO_WALLET } from '../../core/AppActionTypes'
import { dispatchAction, getAppState } from '../../core/AppContext'
import { NavigationService } from '../../core/NavigationService'
import { isOpenableUrl } from '../../platform/isOpenableUrl'
import { callNumber } from '../../platform/outsideLinks'
import type { BannerTarget } from '../../records/feed'
import { isTwoForOne } from '../../records/menu'
import { isOn } from '../../records/readers'
import { openLink } from '../../services/links/openLink'
import { getSectionById } from '../../services/menu/menuLookups'
import { openMenu } from '../../services/menu/openMenu'
import { openMenuSection, openSectionBogoWizard } from '../../services/menu/openMenuSection'
import { openAccountMenu } from '../../services/session/openAccountMenu'
import { requireSignIn } from '../../services/session/requireSignIn'
import { isValidVal } from '../../services/texts/commonUtils'
import { useDebounce } from '../../services/timing/useDebounce'
import { type BannerAction, bannerAction, type PressedBanner, sectionTarget } from './bannerAction'

/** Returns the press handler of a banner, and whether to show its promo sheet, which the banner renders itself. */
export function useBannerAction(banner: PressedBanner) {
  const { debounce } = useDebounce()
  /** Undefined until the sheet first opens: most banners never need to render one. */
  const [showsPromo, setShowsPromo] = useState<boolean>()

  function runAction() {
    const { currentStoreData } = getAppState()
    const action = bannerAction(banner, isOn(currentStoreData ? currentStoreData.refer_earn : 0))
    if (action === 'promoSheet') return setShowsPromo(true)
    return handlers[action]?.(banner.record)
  }
  return { press: () => debounce(runAction), showsPromo, closePromo: () => setShowsPromo(false) }
}

const handlers: Partial<Record<BannerAction, (banner: BannerTarget) => unknown>> = {
  menu: () => openMenu(),
  section: openSection,
  link: openBannerLink,
  outsideLink: ({ action_value }) => openLink(String(action_value)),
  call: ({ action_value }) => callNumber(action_value),
  // For wallet and packs, the home screen asks for a sign-in.
  wallet: () => dispatchAction({ type: UPDATE_GO_TO_WALLET, goToWallet: true }),
  packs: () => dispatchAction({ type: UPDATE_GO_TO_LOCKER, goToLocker: true }),
  referEarn: () => requireSignIn(() => NavigationService.navigate(Screens.ReferEarnScreen)),
  rewardsPage: banner => requireSignIn(() => openPage(banner, { hideToolbar: true, tg: 'rewards' })),
  accountMenu: openAccountMenu,
}

const validTitle = (title?: string) => (title && isValidVal(title) ? title : '')

function openSection({ action_value, title, viewType }: BannerTarget) {
  const [section] = getSectionById(action_value, getAppState().menuFeedResponse)
  if (section && isTwoForOne(section)) return openSectionBogoWizard(action_value, { showsEmptyToast: false })
  openMenuSection({ ...sectionTarget(action_value), sectionName: validTitle(title), viewType })
}

function openBannerLink(banner: BannerTarget) {
  if (isOn(banner.isExternal)) return openLink(String(banner.action_value))
  openPage(banner)
}

function openPage({ action_value, title }: BannerTarget, options?: { hideToolbar: boolean; tg: string }) {
  const url = String(action_value)
  // The page would run a "javascript:" URL as its own code.
  if (!isOpenableUrl(url)) return
  NavigationService.navigate(Screens.WebViewScreen, { title: validTitle(title), url, ...options })
}
