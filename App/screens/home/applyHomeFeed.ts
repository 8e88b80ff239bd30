import {
  UPDATE_DEEP_LINK_URL,
  UPDATE_HEADER_RESPONSE,
  UPDATE_MENU_SECTION_ROW_ELEMENTS,
  UPDATE_VUZEZU_LOCKER_BANNER_RESPONSE,
} from '../../core/AppActionTypes'
import { dispatchAction, getAppState } from '../../core/AppContext'
import { installedBuild } from '../../platform/appUpdate'
import { phoneOs } from '../../platform/phoneOs'
import type { FeedRow, HomeFeedResponse } from '../../records/feed'
import { isOn } from '../../records/readers'
import { isValidVal } from '../../services/texts/commonUtils'
import { entriesOf } from './feed/feedLayout'

export type HomeFeed = {
  rows: FeedRow[]
  /** Titles the reservations above the feed */
  reservationTitleRow: FeedRow | null
  hasStories: boolean
  hasPacks: boolean
}

/** Reads a home feed, and hands on the rows that other views draw; of several rows of one kind the last one counts. */
export function applyHomeFeed(reply: HomeFeedResponse): HomeFeed {
  const rows = entriesOf(reply.feed)
  const findLastRow = (type: string, isValid = (_row: FeedRow) => true) =>
    rows.findLast(row => String(row.action_type) === type && isValid(row)) ?? null

  dispatchAction({ type: UPDATE_DEEP_LINK_URL, deepLinkUrl: '' })
  const sections = findLastRow('4', ({ rowElements }) => isValidVal(rowElements))
  if (sections)
    dispatchAction({ type: UPDATE_MENU_SECTION_ROW_ELEMENTS, menuSectionRowElements: String(sections.rowElements) })
  dispatchAction({ type: UPDATE_HEADER_RESPONSE, headerResponse: findLastRow('6') })
  const outlet = getAppState().currentStoreData
  const vuzezuLockerBannerResponse = outlet && isOn(outlet.package_locker) ? findLastRow('68') : null
  dispatchAction({ type: UPDATE_VUZEZU_LOCKER_BANNER_RESPONSE, vuzezuLockerBannerResponse })
  return {
    rows,
    reservationTitleRow: findLastRow('28'),
    hasStories: findLastRow('49') !== null,
    hasPacks: findLastRow('67') !== null,
  }
}

/** The version that has to be installed; null when this build will do, undefined when the feed names none. */
export function requiredVersion({ ver }: HomeFeedResponse): string | null | undefined {
  const newest = ver?.[phoneOs()]
  if (!newest) return undefined
  return installedBuild() < Number(newest.AppCode) ? (newest.AppVersion ?? '') : null
}
