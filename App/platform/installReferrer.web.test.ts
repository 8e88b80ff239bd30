import { pageStorage } from './keyValueStore.web'

/** Loads the page and returns what it knows about the invitation. */
function openPage(search: string): Promise<string | null> {
  Object.assign(globalThis, { location: { search } })
  let found = Promise.resolve<string | null>(null)
  jest.isolateModules(() => {
    jest.doMock('./keyValueStore.web', () => ({ pageStorage }))
    found = require('./installReferrer.web').installReferrer()
  })
  return found
}

test('the code of an invitation keeps its capital letters when the page is reloaded with its link in lower case', async () => {
  expect(await openPage('?referral=ASHA10&utm_source=Chat')).toBe('referrer=ASHA10&utm_source=Chat')
  expect(await openPage('?referral=asha10&utm_source=chat')).toBe('referrer=ASHA10&utm_source=Chat')
  expect(await openPage('')).toBe('referrer=ASHA10&utm_source=Chat')
  expect(await openPage('?REFERRAL=FARHAN10')).toBe('referrer=FARHAN10')
})
