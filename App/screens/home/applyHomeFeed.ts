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
  /** The title above the reservations */
  reservationTitleRow: FeedRow | null
  hasStories: boolean
  hasPacks: boolean
  /** See `requiredVersion`. */
  newVersion: string | null | undefined
}

/**
 * Returns the rows of a home feed, and stores those that other views show. Of several rows of one type the last one
 * counts. Rows that haven't changed since `shownRows` don't render again.
 */
export function applyHomeFeed(reply: HomeFeedResponse, shownRows: FeedRow[] = []): HomeFeed {
  const known = new Map(shownRows.map(row => [JSON.stringify(row), row]))
  const rows = entriesOf(reply.feed).map(row => known.get(JSON.stringify(row)) ?? row)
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
    newVersion: requiredVersion(reply),
  }
}

/** Returns the version to install, null if this build is new enough, or undefined if the feed has no version. */
export function requiredVersion({ ver }: HomeFeedResponse): string | null | undefined {
  const newest = ver?.[phoneOs()]
  if (!newest) return undefined
  return installedBuild() < Number(newest.AppCode) ? (newest.AppVersion ?? '') : null
}
