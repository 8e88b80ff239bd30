import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { AppText } from './AppText'
import { PagedCarousel } from './PagedCarousel'
import { dotSize } from './PageDots'

const PAGE = 100
const renderPages = (names: string[]) => names.map(name => <AppText key={name}>{name}</AppText>)

test('a looping carousel continues with the first page after the last, and with the last before the first', () => {
  jest.useFakeTimers()
  const onPageChange = jest.fn()
  render(
    <PagedCarousel isLooping pageWidth={PAGE} onPageChange={onPageChange}>
      {renderPages(['Margherita', 'Farmhouse', 'Pepperoni'])}
    </PagedCarousel>,
  )
  const scrollTo = (index: number) => {
    fireEvent.scroll(screen.getByText('Farmhouse'), { nativeEvent: { contentOffset: { x: index * PAGE, y: 0 } } })
    act(() => jest.advanceTimersByTime(100))
  }
  // Two copies are in front of the first page.
  for (const index of [3, 4, 5, 1]) scrollTo(index)
  expect(onPageChange.mock.calls.flat()).toEqual([1, 2, 0, 2])
  jest.useRealTimers()
})

test.each([
  [0, [10, 8, 6, 4, 0]],
  [2, [4, 6, 10, 8, 6]],
  [4, [0, 4, 6, 8, 10]],
])('at page %d of five, the dots measure %j', (page, sizes) =>
  expect([0, 1, 2, 3, 4].map(dot => dotSize(dot, page, 5))).toEqual(sizes),
)
