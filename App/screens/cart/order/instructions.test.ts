import { instructionsOf } from './instructions'

test.each([
  ['Hindi', 'न'.repeat(2000)],
  ['an emoji at the end', `${'न'.repeat(499)}🌶️`],
])('long instructions of an earlier order fit into a URL: %s', (_, comments) => {
  expect(encodeURIComponent(instructionsOf({ orderId: '1', comments })).length).toBeLessThan(5000)
})
