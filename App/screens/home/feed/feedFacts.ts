import { createContext, useContext } from 'react'
import type { FavouriteItemRef, StoryRecord } from '../../../records/feed'

/** What rows need besides their own record and the app state */
export type FeedFacts = {
  favouriteItems: FavouriteItemRef[]
  /** Undefined while loading */
  stories?: StoryRecord[]
  showsNewUserBanner: boolean
  showsLostBanner: boolean
  /** "View all" in one row expands the sections of every row. */
  isViewAllExpanded: boolean
  expandViewAll: () => void
  /** Scrolls a strip a little and back, to show that it holds more. */
  playScrollHint: (scrollTo: (x: number) => void) => void
}

export const FeedFactsContext = createContext<FeedFacts>({
  favouriteItems: [],
  stories: [],
  showsNewUserBanner: false,
  showsLostBanner: false,
  isViewAllExpanded: false,
  expandViewAll: () => {},
  playScrollHint: () => {},
})

/** A context, so that changes re-render only the rows that use it. */
export const useFeedFacts = () => useContext(FeedFactsContext)
