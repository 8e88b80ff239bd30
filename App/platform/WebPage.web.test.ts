/*
 * Checks which posted texts count as a page's URL: JSON whose `url` has the same origin as the
 * sender.
 */
import { postedUrl } from './WebPage.web'

/**
 * Expected back unchanged, with path and query, because only the origin is compared.
 */
const PAID = 'https://pay.example/pay/success?order=9'
test.each([
  ['a URL of its own host', JSON.stringify({ url: PAID }), PAID],
  ['a URL of another host', JSON.stringify({ url: 'https://bank.example/pay/success' }), undefined],
  ['a message without a URL', '{"page":"home"}', undefined],
  ['an invalid URL', '{"url":"paid"}', undefined],
  ['a text that is no JSON', 'hello', undefined],
])('postedUrl with %s', (_, text, url) => {
  expect(postedUrl(text, 'https://pay.example')).toBe(url)
})
