import { postedUrl } from './WebPage.web'

const PAID = 'https://pay.example/pay/success?order=9'
test.each([
  ['its own address', JSON.stringify({ url: PAID }), PAID],
  ['that of another host', JSON.stringify({ url: 'https://bank.example/pay/success' }), undefined],
  ['something else', '{"page":"home"}', undefined],
  ['no address', '{"url":"paid"}', undefined],
  ['no JSON', 'hello', undefined],
])('a page posts %s', (_, text, url) => {
  expect(postedUrl(text, 'https://pay.example')).toBe(url)
})
