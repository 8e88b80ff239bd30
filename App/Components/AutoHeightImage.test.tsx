import { fireEvent, render, screen } from '@testing-library/react-native'
import { Images } from '../theme/Images'
import { AutoHeightImage } from './AutoHeightImage'

jest.mock('../platform/Image', () => jest.requireActual('expo-image'))

const image = () => screen.root
const load = (width: number, height: number) =>
  fireEvent(image(), 'load', { nativeEvent: { source: { width, height, url: '' } } })

test.each([
  ['a picture', { style: { width: 360 } }, 107, 120],
  ['a banner', { style: { width: 360 }, defaultBannerImage: true }, 223, 120],
  ['an article banner', { style: { width: 360, height: 0 }, isBlogBannerImage: true }, 126, 120],
  ['a picture of fixed height', { style: { width: 360, height: 150 } }, 150, 150],
])('%s keeps a place free and then takes its own proportions', (_, props, before, after) => {
  const onLoad = jest.fn()
  render(<AutoHeightImage source="https://pictures.test/a.png" onLoad={onLoad} {...props} />)
  expect(image()).toHaveStyle({ height: before })
  load(1200, 400)
  expect(image()).toHaveStyle({ height: after })
  expect(onLoad).toHaveBeenCalledTimes(1)
})

test('the placeholder suits the kind of picture', () => {
  const shown = () => image().props.source
  render(<AutoHeightImage source="https://pictures.test/a.png" placeholder />)
  const plain = shown()
  screen.rerender(<AutoHeightImage source="https://pictures.test/a.png" placeholder isBlogBannerImage />)
  expect(plain).not.toEqual(shown())
  expect(Images.monochrome).not.toEqual(Images.default_banner)
})
