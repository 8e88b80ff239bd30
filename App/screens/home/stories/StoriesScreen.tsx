import { Heading } from '../../../Components/AppText'
import { NavigationService } from '../../../core/NavigationService'
import type { ScreenProps } from '../../../core/routes'
import { StoryContainer } from './StoryContainer'

/** Plays a story, then returns to the feed. */
export const StoriesScreen = ({ route: { params } }: ScreenProps<'StoriesScreen'>) => (
  <>
    {/* Screen readers read it, although the story covers it. */}
    <Heading style={{ position: 'absolute' }}>{params.storyData.title}</Heading>
    <StoryContainer storyPagesList={params.storyPagesList} onComplete={NavigationService.goBack} />
  </>
)
