/*
 * Measures how smoothly the home feed scrolls when it holds one row of each type. The rows are
 * gathered from the sandbox's outlets and stubbed as the reply before the app opens, since
 * `atHome` loads the feed before it scrolls.
 */
import type { FeedRow } from '../App/records/feed'
import { homeFeed } from '../sandbox/data/homeFeed'
import { state } from '../sandbox/data/state'
import { resetAll } from '../sandbox/shared/resettable'
import { stubReply } from '../sandbox/shared/stubbedReplies'
import { type Figure, median } from './browser'
import { atHome, shareOfSlowFrames } from './pages'

/** The first row of each type that any outlet has */
function rowsOfEveryKind(): FeedRow[] {
  const rows = new Map<unknown, FeedRow>()
  // Later rows of a known type are skipped. The size is read before the row is stored, so the ids
  // run 0, 1, 2 and stay unique across outlets.
  for (const outlet of state.outlets)
    for (const row of homeFeed(outlet).feed ?? [])
      if (!rows.has(row.action_type)) rows.set(row.action_type, { ...row, id: String(rows.size) })
  return [...rows.values()]
}

async function slowFrames(slowdown: number): Promise<number> {
  stubReply({ path: 'home_feed/', times: 9, body: { feed: rowsOfEveryKind() } })
  const share = await atHome(slowdown, shareOfSlowFrames)
  resetAll()
  return share
}

export const feedFigures: Figure[] = [
  {
    name: 'feed: frames over 50 ms in a scroll past every kind of row',
    unit: '%',
    aim: 0,
    slowedAim: 5,
    measure: slowdown => median(3, () => slowFrames(slowdown)),
  },
]
