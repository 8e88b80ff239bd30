import { render, waitFor } from '@testing-library/react-native'
import { Images } from '../theme/Images'
import type { AnimationViewProps } from './AnimationView.types'

const { AnimationView } = jest.requireActual<{ AnimationView: (props: AnimationViewProps) => React.ReactNode }>(
  './AnimationView.web',
)

// Tests have no player, as if its script had not loaded.
test('an animation that can’t be played still calls onEnd', async () => {
  const onEnd = jest.fn()
  render(<AnimationView source={Images.success_tick_animation} onEnd={onEnd} />)
  await waitFor(() => expect(onEnd).toHaveBeenCalledTimes(1))
})
