import { fireEvent, render, screen } from '@testing-library/react-native'
import { Image } from './Image.web'

const shown = () => screen.UNSAFE_queryAllByType('img' as never).map(({ props }) => props.src)
const tell = (event: 'load' | 'error', src: string) =>
  fireEvent(screen.UNSAFE_getByProps({ src }), event, { currentTarget: { naturalWidth: 300, naturalHeight: 200 } })

test('the placeholder disappears when the image has loaded, and stays if loading fails', () => {
  const onLoad = jest.fn()
  const createImage = (source: string) => <Image source={source} placeholder="grey.png" onLoad={onLoad} />
  render(createImage('pizza.webp'))
  expect(shown()).toEqual(['grey.png', 'pizza.webp'])
  tell('load', 'pizza.webp')
  expect(shown()).toEqual(['pizza.webp'])
  expect(onLoad).toHaveBeenCalledWith(
    expect.objectContaining({ source: expect.objectContaining({ width: 300, height: 200 }) }),
  )

  screen.rerender(createImage('gone.webp'))
  tell('error', 'gone.webp')
  expect(shown()).toEqual(['grey.png'])
  screen.rerender(createImage('pasta.webp'))
  expect(shown()).toEqual(['grey.png', 'pasta.webp'])
})

test.each([null, undefined, '', { uri: undefined }, []])('the source %j renders no image', source => {
  render(<Image source={source} />)
  expect(shown()).toEqual([])
})
