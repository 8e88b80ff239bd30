import { fireEvent, render, screen } from '@testing-library/react-native'
import { openUrl } from '../platform/outsideLinks'
import { HtmlText } from './HtmlText'
import { parseHtml } from './htmlTree'

jest.mock('../platform/outsideLinks', () => ({ openUrl: jest.fn(async () => true) }))

test.each([
  ['Valid for <b>two</b>\n  pizzas', ['Valid for two pizzas']],
  ['<p>One<p>Two &amp; three<br>four</p>tail', ['One', 'Two & three four', 'tail']],
  ['<ol><li>Stretch<li>Bake</ol>', ['1.', 'Stretch', '2.', 'Bake']],
  ['5 < 6 &#8377;99 &unknown; <unfinished', ['5 < 6 ₹99 &unknown; <unfinished']],
  ['<script>alert(1)</script><STYLE>p{}</STYLE><!-- note -->Safe<script src=x>', ['Safe']],
])('%s is displayed as %j', (html, lines) => {
  render(<HtmlText html={html} />)
  for (const line of lines) screen.getByText(line)
  expect(screen.root).toHaveTextContent(lines.join(''))
})

test('a link opens outside the app, a javascript: link is plain text', () => {
  render(
    <HtmlText html={'<a href="https://brivola.example/?a=1&amp;b=2">More</a> <a href="javascript:alert(1)">Bad</a>'} />,
  )
  fireEvent.press(screen.getByRole('link', { name: 'More' }))
  expect(openUrl).toHaveBeenCalledWith('https://brivola.example/?a=1&b=2')
  expect(screen.getAllByRole('link')).toHaveLength(1)
})

test('parseHtml drops event handlers and styles', () =>
  expect(parseHtml('<img src=a.png onerror="alert(1)" style="x">')).toEqual([
    { tag: 'img', src: 'a.png', href: undefined, children: [] },
  ]))
