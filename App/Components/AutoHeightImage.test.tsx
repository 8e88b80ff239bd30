import { fireEvent, render, screen } from '@testing-library/react-native'
import { Images } from '../theme/Images'
import { AutoHeightImage } from './AutoHeightImage'

jest.mock('../platform/Image', () => jest.requireActual('expo-image'))

const image = () => screen.root
const load = (width: number, height: number) =>
  fireEvent(image(), 'load', { nativeEvent: { source: { width, height, url: '' } } })

test.each([
  ['an image', { style: { width: 360 } }, 107, 120],
  ['a banner', { style: { width: 360 }, defaultBannerImage: true }, 223, 120],
  ['an article banner', { style: { width: 360, height: 0 }, isBlogBannerImage: true }, 126, 120],
  ['an image with a fixed height', { style: { width: 360, height: 150 } }, 150, 150],
])('the height of %s before and after loading', (_, props, before, after) => {
  const onLoad = jest.fn()
  render(<AutoHeightImage source="https://images.test/a.png" onLoad={onLoad} {...props} />)
  expect(image()).toHaveStyle({ height: before })
  load(1200, 400)
  expect(image()).toHaveStyle({ height: after })
  expect(onLoad).toHaveBeenCalledTimes(1)
})

test('an article banner has a placeholder of its own', () => {
  const shown = () => image().props.source
  render(<AutoHeightImage source="https://images.test/a.png" placeholder />)
  const plain = shown()
  screen.rerender(<AutoHeightImage source="https://images.test/a.png" placeholder isBlogBannerImage />)
  expect(plain).not.toEqual(shown())
  expect(Images.monochrome).not.toEqual(Images.default_banner)
})
