import { render, waitFor } from '@testing-library/react-native'
import { Images } from '../theme/Images'
import type { AnimationViewProps } from './AnimationView.types'

const { AnimationView } = jest.requireActual<{ AnimationView: (props: AnimationViewProps) => React.ReactNode }>(
  './AnimationView.web',
)

// Tests have no player, like a page that lost its connection before it came.
test('an animation that cannot be played still ends, so that the screen goes on', async () => {
  const onEnd = jest.fn()
  render(<AnimationView source={Images.success_tick_animation} onEnd={onEnd} />)
  await waitFor(() => expect(onEnd).toHaveBeenCalledTimes(1))
})
