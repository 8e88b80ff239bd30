import { fireEvent, render, screen } from '@testing-library/react-native'
import { ExpandableText } from './ExpandableText'

const layout = (height: number) => ({ nativeEvent: { layout: { height } } })

function renderText(text: string, cutHeight: number, fullHeight: number) {
  render(<ExpandableText text={text} />)
  const [cut, full] = screen.getAllByText(text, { includeHiddenElements: true })
  fireEvent(cut!, 'layout', layout(cutHeight))
  fireEvent(full!, 'layout', layout(fullHeight))
}

test('a long text expands with "Read More" and collapses with "Read Less"', () => {
  renderText('Tomato, mozzarella and basil', 40, 80)
  fireEvent.press(screen.getByText('Read More'))
  expect(screen.getByText('Tomato, mozzarella and basil').props.numberOfLines).toBeUndefined()
  fireEvent(screen.getByText('Tomato, mozzarella and basil'), 'layout', layout(80))
  fireEvent.press(screen.getByText('Read Less'))
  expect(screen.getByText('Tomato, mozzarella and basil').props.numberOfLines).toBe(2)
})

test('a short text has no "Read More"', () => {
  renderText('Tomato', 20, 20)
  expect(screen.queryByText('Read More')).toBeNull()
})
