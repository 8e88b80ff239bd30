// Takes the README's picture of the app:  npm start  once, to build the app, then  npx tsx artwork/screens.mjs
import { fileURLToPath } from 'node:url'
import sharp from 'sharp'
import { Journeys } from '../e2e/phone'

const WIDTH = 300
const HEIGHT = 650
const GAP = 22
const file = fileURLToPath(new URL('screens.webp', import.meta.url))
const today = new Date().toISOString().slice(0, 10)

const journeys = await Journeys.start()

/** Opens the app for a returning customer near the outlet, with a pizza in the cart. */
const openApp = path =>
  journeys.openPhone({
    customer: '9876543210',
    position: { latitude: 18.529, longitude: 73.874 },
    serverTime: `${today}T20:00:00+05:30`,
    path,
    stored: { store_data: JSON.stringify({ id: '421' }), order_type: '1', added_menu_items: JSON.stringify([pizza]) },
  })
const pizza = { itemId: '1601', parentItemId: '0', itemName: 'Margherita for One', itemPrice: '129', subItems: [] }

async function takeHome() {
  const phone = await openApp('/')
  await phone.sees('Two for One')
  return takePicture(phone)
}

async function takeItem() {
  const phone = await openApp('/order/banyan-park/14/1402')
  await phone.sees('Thin and Crisp')
  // The page opens at its choices, below the image.
  await phone.page.waitForTimeout(2000)
  await phone.page.evaluate(() => document.querySelectorAll('div').forEach(view => (view.scrollTop = 0)))
  return takePicture(phone)
}

async function takeCart() {
  const phone = await openApp('/cart/421/1')
  await phone.sees('Complete Your Meal')
  return takePicture(phone)
}

async function takeOrder() {
  const phone = await openApp('/cart/421/1')
  await phone.press(/Pay Securely/)
  await phone.press('Cash')
  await phone.press('Pay with Cash')
  await phone.sees('Order Received')
  await journeys.control('clock', { minutes: 3 })
  await phone.sees('Out for delivery')
  return takePicture(phone)
}

/** Waits until animations have ended and images have loaded. */
async function takePicture(phone) {
  await phone.page.waitForTimeout(4000)
  // Long texts that move show their beginning.
  await phone.page.evaluate(() =>
    document.getAnimations().forEach(animation => {
      if (animation.effect?.getTiming().iterations !== Infinity) return
      animation.pause()
      animation.currentTime = 0
    }),
  )
  const picture = await phone.page.screenshot()
  await phone.close()
  return picture
}

const corners = Buffer.from(
  `<svg width="${WIDTH}" height="${HEIGHT}"><rect width="${WIDTH}" height="${HEIGHT}" rx="18"/></svg>`,
)
const places = []
try {
  for (const take of [takeHome, takeItem, takeCart, takeOrder]) {
    const input = await sharp(await take())
      .resize(WIDTH, HEIGHT)
      .composite([{ input: corners, blend: 'dest-in' }])
      .png()
      .toBuffer()
    places.push({ input, left: GAP + places.length * (WIDTH + GAP), top: GAP })
  }
} finally {
  await journeys.end()
}
await sharp({
  create: { width: GAP + places.length * (WIDTH + GAP), height: HEIGHT + 2 * GAP, channels: 3, background: '#dfe8e2' },
})
  .composite(places)
  .webp({ quality: 86 })
  .toFile(file)
