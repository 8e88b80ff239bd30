import { getAppState, resetAppState } from '../../core/AppContext'
import { installedBuild } from '../../platform/appUpdate'
import type { FeedRow } from '../../records/feed'
import { applyHomeFeed, requiredVersion } from './applyHomeFeed'

jest.mock('../../platform/appUpdate', () => ({ installedBuild: jest.fn(() => 119) }))

test('of several rows of one type the last one is used, and the header of the previous outlet is removed', () => {
  resetAppState({ currentStoreData: { id: '421', package_locker: '1' }, headerResponse: { id: 'old' } })
  const feed: FeedRow[] = [
    { id: 1, action_type: '6' },
    { id: 2, action_type: 6 },
    { id: 3, action_type: '4', rowElements: 3 },
    { id: 4, action_type: '4' },
    { id: 5, action_type: '28' },
    { id: 6, action_type: '68' },
  ]
  expect(applyHomeFeed({ feed }).reservationTitleRow).toBe(feed[4])
  expect(getAppState()).toMatchObject({
    headerResponse: feed[1],
    menuSectionRowElements: '3',
    vuzezuLockerBannerResponse: feed[5],
  })

  resetAppState({ currentStoreData: { id: '422' }, headerResponse: { id: 'old' } })
  expect(applyHomeFeed({ feed: [feed[5]] }).reservationTitleRow).toBeNull()
  expect(getAppState()).toMatchObject({ headerResponse: null, vuzezuLockerBannerResponse: null })
})

test.each([
  [{ android: { AppVersion: '7.2', AppCode: 120 } }, '7.2'],
  [{ android: { AppVersion: '7.2', AppCode: '120' } }, '7.2'],
  [{ android: { AppVersion: '7.1', AppCode: 119 } }, null],
  [{ android: { AppVersion: '7.1' } }, null],
  [{ ios: { AppVersion: '7.2', AppCode: 120 } }, undefined],
  [undefined, undefined],
])('with the builds %j, build 119 must update to %s', (ver, expected) => {
  expect(installedBuild()).toBe(119)
  expect(requiredVersion({ ver })).toBe(expected)
})
