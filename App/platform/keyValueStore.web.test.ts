test('if local storage is blocked, data is kept for this visit', async () => {
  Object.defineProperty(globalThis, 'localStorage', {
    configurable: true,
    get() {
      throw new Error('Access is denied')
    },
  })
  const { getItem, removeItem, setItem }: typeof import('./keyValueStore.web') = require('./keyValueStore.web')
  await setItem('order_type', '1')
  expect(await getItem('order_type')).toBe('1')
  await removeItem('order_type')
  expect(await getItem('order_type')).toBeNull()
})
