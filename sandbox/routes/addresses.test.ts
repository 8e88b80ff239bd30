import type { DeliveryAddress } from '../../App/records/address'
import { openSandbox } from '../testSandbox'

const { get, post, control } = openSandbox()
const asha = { token: 'sandbox-token-0001' }
const book = async (outlet: string, headers = asha) =>
  (await get(`client/getDeliveryAddress/${outlet}/50001/${headers.token}`, headers)).rows as DeliveryAddress[]

test('each address says whether the outlet delivers there, by distance and by the outlet’s switches', async () => {
  const available = async (outlet: string) =>
    (await book(outlet)).map(({ name, deliveryAvailable }) => `${name} ${deliveryAvailable}`)
  expect(await available('421')).toEqual(['Home 1', 'Work 1', 'Aai and Baba 0'])
  expect(await available('441')).toEqual(['Home 0', 'Work 0', 'Aai and Baba 1'])
  expect(await available('5')).toEqual(['Home 1', 'Work 1', 'Aai and Baba 1'])
  await control('record', { outlet: '421', set: { onlineOrdersDelivery: '0' } })
  expect(await available('421')).toEqual(['Home 0', 'Work 0', 'Aai and Baba 0'])
})

test("nobody reads or changes another customer's addresses", async () => {
  const farhan = { token: 'sandbox-token-0002' }
  expect(await book('421', farhan)).toBeUndefined()
  const path = 'client/deleteDeliveryAddress?contactMappingId=50001&deliveryAddressId=8101'
  expect(await get(path, farhan)).toMatchObject({ status: 0, msg: expect.any(String) })
  expect(await book('421')).toHaveLength(3)
})

test('an address is added, changed and deleted', async () => {
  const form = {
    addressLine1: '7, Hill House',
    locality: 'Shivtara Hills',
    city: 'Pune',
    name: 'Other',
    token: asha.token,
  }
  const added = await post('client/addDeliveryAddress/421/50001', {
    ...form,
    latitude: '18.5575',
    longitude: '73.7891',
    deliveryAvailable: '1',
  })
  // The server decides this itself and ignores the form's value.
  expect(added).toMatchObject({ status: 1, savedAddress: { name: 'Other', deliveryAvailable: '0', distance: '9.5' } })

  const { deliveryAddressId } = added.savedAddress
  const changed = { ...form, name: 'Sister', latitude: '', longitude: '', deliveryAddressId }
  await post('client/addDeliveryAddress/421/50001', changed)
  expect((await book('421')).map(({ name }) => name)).toEqual(['Sister', 'Home', 'Work', 'Aai and Baba'])
  expect((await book('421'))[0].latitude).toBe('18.5575')

  await get(`client/deleteDeliveryAddress?contactMappingId=50001&deliveryAddressId=${deliveryAddressId}`, asha)
  expect(await book('421')).toHaveLength(3)
  expect(await post('client/addDeliveryAddress/421/50001', { ...form, addressLine1: ' ' })).toMatchObject({ status: 0 })
})

test('a position out of reach is refused with a reason, but its address is returned', async () => {
  const far = { latitude: '18.5573', longitude: '73.7891' }
  expect(await get(`client/getGeocodeAddress?businessId=421&lat=${far.latitude}&lng=${far.longitude}`)).toMatchObject({
    status: 0,
    msg: expect.stringContaining('9.5 km away'),
    locality: 'Shivtara Hills',
    city: 'Pune',
  })
  const check = (outlet: string) =>
    get(`client/checkDelivery?businessId=${outlet}&latitude=${far.latitude}&longitude=${far.longitude}`)
  expect(await check('421')).toMatchObject({ status: 0, msg: expect.any(String) })
  expect(await check('423')).toEqual({ status: 1 })
})

test('localities are found by name and sorted by distance', async () => {
  const names = async (query: string) =>
    ((await get(`maps/getLocalityList?businessId=431&${query}`)).data ?? []).map(
      ({ LocalityName }: { LocalityName: string }) => LocalityName,
    )
  expect((await names('lat=17.4&lng=78.5')).slice(0, 1)).toEqual(['Deccan Colony'])
  expect((await names('')).slice(0, 1)).toEqual(['Indigo Cross'])
  expect(await names('searchText=palm%20me')).toEqual(['Palm Meadow'])
  expect(await names('searchText=Atlantis')).toEqual([])
})
