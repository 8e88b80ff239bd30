import { openSandbox } from '../../../sandbox/testSandbox'
import { getAppState, resetAppState } from '../../core/AppContext'
import { sendRequest } from '../../platform/sendRequest'
import { onToast } from '../../platform/toasts'
import type { PackRecord } from '../../records/pack'
import type { UserData } from '../../records/user'
import { getAddedPacks, saveOrderType, saveUserData } from '../storage/storageHelpers'
import { loadActivePacks } from './activePacks'
import { loadMyPacks } from './myPacks'
import { changePackUnits } from './packRedemption'
import { addPackToCart, readPacksCart, removePackFromCart } from './packsCart'

// Runs against the sandbox over real HTTP.
jest.mock('../../platform/sendRequest')
const sandbox = openSandbox()

const said: string[] = []
onToast(({ text1 }) => said.push(text1))

beforeEach(async () => {
  jest.mocked(sendRequest).mockImplementation(sandbox.send)
  const userData: UserData = await sandbox.control('record', { customer: '9876543210' })
  await saveUserData(userData)
  await saveOrderType(2)
  const currentStoreData = await sandbox.control('record', { outlet: '421' })
  resetAppState({ currentStoreData, isLoggedIn: true, userData })
  said.length = 0
})

const offer: PackRecord = { id: '74' }
const size = { id: '7403', total: '537' }
const inPacksCart = async () => (await readPacksCart())?.itemDetails?.map(({ packId }) => packId)

test.each(['before', 'after'])('a pack is in the cart once if its request was lost %s it worked', async lost => {
  await sandbox.control('answer', { path: 'PackageConfiguration/packageCart', lost })
  if (!(await addPackToCart(offer, size))) expect(await addPackToCart(offer, size)).toBe(true)
  expect(await inPacksCart()).toEqual(['7403'])
  expect(getAppState().addedPacks).toMatchObject([{ id: '74', packId: '7403', price: '537' }])
  expect(JSON.parse((await getAddedPacks())!)).toEqual(getAppState().addedPacks)
})

test('a pack can be removed again after a lost reply', async () => {
  await addPackToCart(offer, size)
  const [added] = getAppState().addedPacks
  await sandbox.control('answer', { path: 'PackageConfiguration/cancelPack', lost: 'after' })
  expect(await removePackFromCart(added)).toBe(true)
  expect([getAppState().addedPacks, await inPacksCart()]).toEqual([[], []])
  expect(await removePackFromCart(added)).toBe(true)
  expect(said).toEqual([])
})

test('of two equal packs, one is removed although the reply is lost', async () => {
  await addPackToCart(offer, size)
  await addPackToCart(offer, size)
  const [first, second] = getAppState().addedPacks
  await sandbox.control('answer', { path: 'PackageConfiguration/cancelPack', lost: 'after' })
  expect(await removePackFromCart(first)).toBe(true)
  expect([getAppState().addedPacks, await inPacksCart(), said]).toEqual([[second], ['7403'], []])
})

test('the customer reads why an option can’t be bought', async () => {
  expect(await addPackToCart({ id: '73' }, { id: '7320' })).toBe(false)
  expect(said).toEqual(['This pack can’t be had today.'])
})

/** Sends the request twice, as browsers do after a broken connection. */
const sendTwice = (path: string) =>
  jest.mocked(sendRequest).mockImplementation(async (...request) => {
    if (!request[1].includes(path)) return sandbox.send(...request)
    jest.mocked(sendRequest).mockImplementation(sandbox.send)
    await sandbox.send(...request)
    return sandbox.send(...request)
  })

test('a pack is bought once if the browser repeats the request', async () => {
  await addPackToCart({ id: '75' }, { id: '7504' })
  sendTwice('PackageConfiguration/packageCart')
  expect(await addPackToCart(offer, size)).toBe(true)
  expect(getAppState().addedPacks.map(({ packId }) => packId)).toEqual(['7504', '7403'])
  expect(await inPacksCart()).toEqual(['7504', '7403'])
})

const ownPack = async (mapId: string) => (await loadMyPacks())!.itemDetails!.find(pack => pack.mapId === mapId)!
const units = () => getAppState().cartAddedPacks.map(({ packageId, qty }) => `${packageId}: ${qty}`)

test('each pack of an item counts its own units, up to its size', async () => {
  const [ten, five] = [await ownPack('7301'), await ownPack('7304')]
  for (let press = 0; press < 4; press++) await changePackUnits(ten, 'add')
  await changePackUnits(five, 'add')
  expect(units()).toEqual(['7301: 4', '7304: 1'])
  await changePackUnits(ten, 'add')
  expect(said).toEqual(['Maximum Quantity Reached'])
  await changePackUnits(five, 'delete')
  expect(units()).toEqual(['7301: 4'])
})

test.each(['before', 'after'])('a unit is redeemed once if its request was lost %s it worked', async lost => {
  const cola = await ownPack('7302')
  await sandbox.control('answer', { path: 'client/cart', lost })
  await changePackUnits(cola, 'add')
  if (lost === 'before') {
    expect([units(), said]).toEqual([[], ['Something went wrong']])
    await changePackUnits(cola, 'add')
  }
  expect(units()).toEqual(['7302: 1'])
})

test('a unit is added to those that another phone has redeemed meanwhile', async () => {
  const five = await ownPack('7304')
  await changePackUnits(five, 'add')
  const { token, contactMappingId } = getAppState().userData!
  const unit = { itemId: String(five.itemId), parentItemId: '0', qty: '1', package_item: '1', packageId: '7304' }
  await sandbox.post('client/cart', {
    token: String(token),
    contactMappingId: String(contactMappingId),
    businessId: '421',
    action: 'add',
    orderType: '2',
    cart: JSON.stringify({ items: [unit, unit] }),
  })
  await changePackUnits(five, 'add')
  expect([units(), said]).toEqual([['7304: 4'], []])
})

test('a unit is redeemed once if the browser repeats the request', async () => {
  const five = await ownPack('7304')
  await changePackUnits(five, 'add')
  sendTwice('client/cart')
  await changePackUnits(five, 'add')
  expect([units(), said]).toEqual([['7304: 2'], []])
})

test('if the server can’t be reached after a lost reply, the next press first checks the cart', async () => {
  const cola = await ownPack('7302')
  await sandbox.control('answer', { path: 'client/cart', lost: 'after', times: 2 })
  await changePackUnits(cola, 'add')
  expect([units(), said]).toEqual([[], ['Something went wrong']])
  await changePackUnits(cola, 'add')
  expect(units()).toEqual(['7302: 1'])
})

test('the customer reads a refusal; a reply for the previous outlet is ignored', async () => {
  const cola = await ownPack('7302')
  await sandbox.control('answer', { path: 'client/cart', msg: 'Not now.' })
  await changePackUnits(cola, 'add')
  expect([units(), said]).toEqual([[], ['Not now.']])

  jest.mocked(sendRequest).mockImplementationOnce(async (...request) => {
    const reply = await sandbox.send(...request)
    getAppState().currentStoreData = { id: '422' }
    return reply
  })
  await loadActivePacks()
  expect(getAppState().purchasedPacksResponse.itemDetails).toBeUndefined()
})
