import { NavigationService } from '../../../core/NavigationService'
import type { ScreenProps } from '../../../core/routes'
import { StoryContainer } from './StoryContainer'

/** Plays a story, then returns to the feed. */
export const StoriesScreen = ({ route }: ScreenProps<'StoriesScreen'>) => (
  <StoryContainer storyPagesList={route.params.storyPagesList} onComplete={NavigationService.goBack} />
)
