const origin = 'https://brivola.example'

/** Opens or reloads the page, and returns its link functions. */
function openPage(url: string): typeof import('./incomingLinks.web') {
  const page = { origin, href: url }
  const replaceState = (_state: unknown, _title: string, next: string) => void (page.href = new URL(next, origin).href)
  Object.assign(globalThis, { location: page, history: { replaceState } })
  let links!: typeof import('./incomingLinks.web')
  jest.isolateModules(() => (links = jest.requireActual('./incomingLinks.web')))
  return links
}

test.each([
  [59, `${origin}/order/baner?id=7`],
  [61, null],
])('after a reload, a kept link is followed within an hour: %s minutes', async (minutes, link) => {
  const page = openPage(`${origin}/order/baner?id=7`)
  expect(await page.launchLink()).toBe(`${origin}/order/baner?id=7`)
  expect([location.href, await page.launchLink()]).toEqual([`${origin}/`, null])
  page.keepLink(`${origin}/order/baner?id=7`)
  jest.spyOn(Date, 'now').mockReturnValue(Date.now() + minutes * 60_000)
  expect(await openPage(location.href).launchLink()).toBe(link)
  jest.restoreAllMocks()
})

test('a link that ends in "#" is followed', async () =>
  expect(await openPage(`${origin}/order/baner#`).launchLink()).toBe(`${origin}/order/baner`))
