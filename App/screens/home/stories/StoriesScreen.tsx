import { NavigationService } from '../../../core/NavigationService'
import type { ScreenProps } from '../../../core/routes'
import { StoryContainer } from './StoryContainer'

/** A story's pages, one after the other; after the last one the feed is back. */
export const StoriesScreen = ({ route }: ScreenProps<'StoriesScreen'>) => (
  <StoryContainer storyPagesList={route.params.storyPagesList} onComplete={NavigationService.goBack} />
)
