/** Has room for this many characters. */
function createStorage(room: number) {
  // The Map outlives a single page, so a storage handed to `openPage` twice acts like one browser
  // visited again.
  const texts = new Map<string, string>()
  return {
    getItem: (key: string) => texts.get(key) ?? null,
    removeItem: (key: string) => void texts.delete(key),
    setItem(key: string, text: string) {
      if (text.length > room) throw new Error('Quota exceeded')
      texts.set(key, text)
    },
  }
}

/** Loads the page. Without a storage, the browser throws when it is read. */
function openPage(localStorage?: ReturnType<typeof createStorage>): typeof import('./keyValueStore.web') {
  // `configurable` lets a later call define the property again; without it, the second `openPage`
  // would throw.
  Object.defineProperty(globalThis, 'localStorage', {
    configurable: true,
    get() {
      if (localStorage) return localStorage
      throw new Error('Access is denied')
    },
  })
  // The page looks up its storage and creates its memory while it loads. Loading it afresh empties
  // that memory, as closing the page does.
  jest.resetModules()
  return require('./keyValueStore.web')
}

test('if the customer has blocked the storage, data is kept until the page is closed', async () => {
  const { getItem, removeItem, setItem } = openPage()
  await setItem('order_type', '1')
  expect(await getItem('order_type')).toBe('1')
  await removeItem('order_type')
  expect(await getItem('order_type')).toBeNull()
})

test('what a full storage refuses is kept until the page is closed, and no older text takes its place later', async () => {
  const localStorage = createStorage(10)
  const page = openPage(localStorage)
  await page.setItem('cart', 'old')
  // This has 13 characters and the room is 10, so the write throws. The page then removes "old"
  // from the storage and keeps the new text in memory.
  await page.setItem('cart', 'a longer text')
  expect(await page.getItem('cart')).toBe('a longer text')
  expect(await openPage(localStorage).getItem('cart')).toBeNull()

  // Another tab has a text that fits.
  localStorage.setItem('cart', 'new')
  // The storage is read before the memory, so "new" wins although the longer text is still in
  // memory.
  expect(await page.getItem('cart')).toBe('new')
  await page.setItem('cart', 'newer')
  await page.removeItem('cart')
  expect(await page.getItem('cart')).toBeNull()
})
