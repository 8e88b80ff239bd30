import { openSandbox } from '../testSandbox'

const { control, get, request } = openSandbox()
const asha = { token: 'sandbox-token-0001' }

test.each([
  ['with an address and no slot is accepted', '8101', 1],
  ['without an address is refused', '', 0],
])('a delivery ordered by photo %s', async (_, deliveryAddressId, status) => {
  const query = `image=list-1.png&orderType=1&deliveryAddressId=${deliveryAddressId}&slotDate=null&slotTime=null`
  expect((await get(`client/createUploadedListOrder?${query}`, asha)).status).toBe(status)
})

test('an uploaded photo offers only slots that have not begun', async () => {
  await control('clock', { at: '2026-03-09 20:30' })
  const file = '--limit\r\nContent-Disposition: form-data; name="file"; filename="list.png"\r\n\r\nPNG\r\n--limit--\r\n'
  const headers = { ...asha, 'Content-Type': 'multipart/form-data; boundary=limit' }
  const { text } = await request('client/uploadImage/421', { method: 'POST', headers, body: file })
  const [today, tomorrow] = JSON.parse(text).slotAvailable
  expect(today).toMatchObject({ date: 'Mon, 9 Mar', slots: [{ id: '121' }, { id: '122' }] })
  expect(tomorrow.slots[0].id).toBe('109')
})
