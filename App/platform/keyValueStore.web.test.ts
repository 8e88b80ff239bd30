type Browser = Partial<Record<'localStorage' | 'sessionStorage', Pick<Storage, 'getItem' | 'setItem' | 'removeItem'>>>

/** Has room for this many characters. */
function createStorage(room: number) {
  const texts = new Map<string, string>()
  return {
    getItem: (key: string) => texts.get(key) ?? null,
    removeItem: (key: string) => void texts.delete(key),
    setItem(key: string, text: string) {
      const others = [...texts].filter(([other]) => other !== key)
      if (others.reduce((size, [, other]) => size + other.length, text.length) > room) throw new Error('Quota exceeded')
      texts.set(key, text)
    },
  }
}

/** Loads the page. Without a storage, the browser throws when it is read. */
function openPage(browser: Browser): typeof import('./keyValueStore.web') {
  for (const name of ['localStorage', 'sessionStorage'] as const)
    Object.defineProperty(globalThis, name, {
      configurable: true,
      get() {
        if (browser[name]) return browser[name]
        throw new Error('Access is denied')
      },
    })
  jest.resetModules()
  return require('./keyValueStore.web')
}

test('if the customer has blocked all storage, data is kept until the page is closed', async () => {
  const { getItem, removeItem, setItem } = openPage({})
  await setItem('order_type', '1')
  expect(await getItem('order_type')).toBe('1')
  await removeItem('order_type')
  expect(await getItem('order_type')).toBeNull()
})

test('what a full storage refuses survives a reload, and no older text takes its place later', async () => {
  const localStorage = createStorage(10)
  const sessionStorage = createStorage(1000)
  const page = openPage({ localStorage, sessionStorage })
  await page.setItem('cart', 'old')
  await page.setItem('cart', 'a longer text')
  const reloaded = openPage({ localStorage, sessionStorage })
  expect(await reloaded.getItem('cart')).toBe('a longer text')
  const nextVisit = openPage({ localStorage, sessionStorage: createStorage(1000) })
  expect(await nextVisit.getItem('cart')).toBeNull()

  // Another tab has a text that fits.
  await nextVisit.setItem('cart', 'new')
  expect(await reloaded.getItem('cart')).toBe('new')
  await reloaded.removeItem('cart')
  expect(await reloaded.getItem('cart')).toBeNull()
})

test('small texts are stored for all tabs even if another script has filled the storage', async () => {
  const localStorage = createStorage(9000)
  openPage({ localStorage })
  localStorage.setItem('of another script', ' '.repeat(1000))
  const { setItem } = openPage({ localStorage, sessionStorage: createStorage(9000) })
  await setItem('stores', ' '.repeat(3000))
  await setItem('order_locks', '[]')
  expect([localStorage.getItem('stores'), localStorage.getItem('order_locks')]).toEqual([null, '[]'])
})
