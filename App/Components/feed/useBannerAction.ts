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

/** Carries out what a banner stands for. Its own promo sheet is the one thing that the banner draws itself. */
export function useBannerAction(banner: PressedBanner) {
  const { debounce } = useDebounce()
  /** Undefined until it was first asked for: few banners ever need a sheet. */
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
  // Both ask for a sign-in where one is needed.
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
  // The page would run a "javascript:" address as its own.
  if (!isOpenableUrl(url)) return
  NavigationService.navigate(Screens.WebViewScreen, { title: validTitle(title), url, ...options })
}
