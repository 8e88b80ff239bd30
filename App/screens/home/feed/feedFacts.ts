import { createContext, useContext } from 'react'
import type { FavouriteItemRef, StoryRecord } from '../../../records/feed'

/** What rows need to know beside their own record and the app state. */
export type FeedFacts = {
  favouriteItems: FavouriteItemRef[]
  /** None yet while they are on their way */
  stories?: StoryRecord[]
  showsNewUserBanner: boolean
  showsLostBanner: boolean
  /** "View all" opens the sections of every row at once. */
  isViewAllExpanded: boolean
  expandViewAll: () => void
  /** Lets a strip stir by itself, to show that there is more. */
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

/** Only the rows that ask are drawn again when one of these changes. */
export const useFeedFacts = () => useContext(FeedFactsContext)
