import { openSandbox } from '../testSandbox'

const { get } = openSandbox()
const asha = { token: 'sandbox-token-0001' }

test.each([
  ['with an address and no slot is accepted', '8101', 1],
  ['without an address is refused', '', 0],
])('a delivery ordered by photo %s', async (_, deliveryAddressId, status) => {
  const query = `image=list-1.png&orderType=1&deliveryAddressId=${deliveryAddressId}&slotDate=null&slotTime=null`
  expect((await get(`client/createUploadedListOrder?${query}`, asha)).status).toBe(status)
})
