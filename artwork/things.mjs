// What images are composed of: 3D objects, logos, dishes seen from above, and backgrounds.
import { seededRandom } from './food/relief.mjs'
import { menu } from './food/menu.mjs'
import { pizza } from './food/pizza.mjs'
import { draw, glyph, image, object, palette as p } from './draw.mjs'
import { marks } from './marks.mjs'

/**
 * Holds what each maker returned, by name, for as long as the process runs. For makers that work
 * asynchronously this is the promise, not the image.
 */
const drawn = new Map()
/** Draws each thing only once, even if several images contain it. */
const once = (key, make) => {
  // The entry is stored before anything is awaited. Two scenes that ask for the same thing at once
  // therefore share one promise, and the slow rendering is not started twice.
  if (!drawn.has(key)) drawn.set(key, make())
  return drawn.get(key)
}
/**
 * Rendered pizzas and dishes all end up 600 pixels wide.
 */
const cutOut = relief => relief.render({ cutOut: true }).resize(600).png().toBuffer()
/**
 * Takes the first three values of the mark's entry and passes 400 as the fourth, whatever the
 * entry itself has after them.
 */
const mark = name => draw(...marks[name].slice(0, 3), 400)

/**
 * Each value is a function, so loading this module draws nothing and `thing` makes only what a
 * picture asks for. A key here takes precedence over a dish of the same name in the menu.
 */
const things = {
  // The key does not hide the imported `pizza`, which is the function called here.
  pizza: () => cutOut(pizza({ seed: 21, on: ['pepperoni', 'basil', 'olive'] })),
  veg: () => cutOut(pizza({ seed: 12, on: ['tomato', 'capsicum', 'mushroom', 'corn'] })),
  olives: () => cutOut(pizza({ seed: 29, on: ['olive', 'tomato', 'yellowPepper', 'basil'] })),
  scooter: () => object('1f6f5', { hue: 150 }),
  car: () => object('1f697', { hue: 150 }),
  house: () => object('1f3e0'),
  bags: () => object('1f6cd-fe0f', { hue: 300 }),
  box: () => object('1f4e6'),
  receipt: () => object('1f9fe'),
  lens: () => object('1f50d', { hue: 300 }),
  plate: () => object('1f37d-fe0f'),
  gift: () => object('1f381'),
  ticket: () => object('1f39f-fe0f'),
  dish: () => object('1f4e1'),
  map: () => object('1f5fa-fe0f', { hue: 320 }),
  pushpin: () => object('1f4cd'),
  card: () => object('1f4b3', { hue: 310 }),
  party: () => object('1f389'),
  calendar: () => object('1f4c5', { hue: 300 }),
  chef: () => object('1f9d1-200d-1f373'),
  chair: () => object('1fa91'),
  candle: () => object('1f56f-fe0f'),
  tomato: () => object('1f345'),
  herb: () => object('1f33f'),
  cart: () => object('1f6d2'),
  trophy: () => object('1f3c6'),
  wave: () => object('1f44b'),
  purse: () => object('1f45b', { hue: 160 }),
  drink: () => object('1f964'),
  phone: () => object('1f4de', { hue: 40 }),
  camera: () => object('1f4f7'),
  list: () => object('1f4dd'),
  moon: () => object('1f319'),
  star: () => object('2b50'),
  fire: () => object('1f525'),
  // `shop` is a constant declared further down. Reading it inside the function is what makes this
  // work, because the function runs only after the module has loaded.
  shop: () => draw(200, 180, shop, 500),
  coin: () => mark('bv_coins_inner_ic'),
  rupee: () => mark('rupee_coin_ic'),
  closed: () => mark('closed_ic'),
  no: () => mark('payment_failure'),
  pin: () => mark('map_center_pin'),
}

/** Returns a thing, or a dish of the menu without its table, as PNG. All dishes have the same scale. */
export const thing = name => once(name, things[name] ?? (() => cutOut(menu[name]({ zoom: 1.06 }))))

/**
 * The awning widens from 148 units at the top to 180 at the bottom, so its five bands are 29.6 and
 * 36 wide. Bands 0, 2 and 4 are painted over white: band 2 runs from 85.2 to 114.8 above and from
 * 82 to 118 below. The rounded flaps continue the lower widths, so these numbers must change
 * together.
 */
const shop = `<rect x="22" y="70" width="156" height="104" rx="8" fill="#fff4df"/><rect x="22" y="150" width="156" height="24" rx="6" fill="#eddcbb"/><rect x="112" y="96" width="46" height="78" rx="5" fill="#7a4a26"/><rect x="118" y="102" width="34" height="40" rx="3" fill="#bfe6ef"/><rect x="38" y="96" width="60" height="46" rx="5" fill="#bfe6ef"/><path d="M38 128l32-32h14l-46 46z" fill="#fff" opacity=".5"/>
<path d="M26 22h148l16 44H10z" fill="#fff"/>${[0, 2, 4].map(k => `<path d="M${26 + k * 29.6} 22h29.6L${10 + (k + 1) * 36} 66h-36z" fill="${p.brand}"/>`).join('')}${[0, 1, 2, 3, 4].map(k => `<path d="M${10 + k * 36} 66h36v6a18 18 0 0 1-36 0z" fill="${k % 2 ? '#f2f2ee' : '#00562a'}"/>`).join('')}<rect x="24" y="12" width="152" height="12" rx="6" fill="${p.orange}"/>`

/** Draws faint glyphs of food, as a background. */
export const pattern = (w, h, colour, opacity, seed, step = 62) => {
  // Two numbers are drawn for each glyph, first its kind and then its turn. Another size or `step`
  // changes how many glyphs fit in a row and so which ones follow.
  const random = seededRandom(seed)
  const set = ['pizza', 'leaf', 'pepper', 'cheese', 'fork-knife', 'cookie', 'carrot', 'chef-hat']
  let out = ''
  let k = 0
  // Rows begin a third of a step above the image, so with the default step the first glyphs start
  // at about -20.7, are 31 high and are cut by the edge. The pattern thus seems to continue
  // outside.
  for (let y = -step / 3; y < h; y += step)
    for (let x = (k % 2) * (step / 2) - step / 3; x < w; x += step) {
      // The glyph fills half a step, which leaves gaps as wide as itself, and turns by up to 30
      // degrees either way.
      out += glyph(set[Math.floor(random() * set.length)], colour, { x, y, size: step * 0.5, turn: random() * 60 - 30 })
      k += 1
    }
  return `<g opacity="${opacity}">${out}</g>`
}
/**
 * Returns only the definition; the caller must fill a shape with `url(#f)`. As the id is fixed,
 * one SVG can hold only one such gradient.
 */
export const fadeDown = (from, to) =>
  `<defs><linearGradient id="f" x2="0" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient></defs>`
/** Draws things seen from above with soft shadows: [thing, centre x, centre y, size, turn]. Later ones are on top. */
export async function lay(places, depth = 5) {
  // The id contains the depth, so calls with different depths can share an SVG. The area is
  // extended further to the right and below, where the shadow falls: depth 5 moves it by 4 and 6.
  const shadow = `<filter id="shadow${depth}" x="-20%" y="-20%" width="150%" height="150%"><feDropShadow dx="${depth * 0.8}" dy="${depth * 1.2}" stdDeviation="${depth}" flood-color="#2a1206" flood-opacity=".42"/></filter>`
  // `Promise.all` returns the results in the order of `places`, whichever thing is ready first,
  // and this order decides what is on top.
  const laid = await Promise.all(
    places.map(async ([name, x, y, size, turn = 0]) => {
      // The turn belongs to the image and the filter to the group around it. The shadow is
      // therefore cast after turning and falls in the same direction for all things.
      const turned = `transform="rotate(${turn} ${x} ${y})"`
      return `<g filter="url(#shadow${depth})">${image(await thing(name), x - size / 2, y - size / 2, size, size, turned)}</g>`
    }),
  )
  return `<defs>${shadow}</defs>${laid.join('')}`
}

/** Draws a table in the same light as those of single dishes. */
export const table = (w, h, colour = '#f3e6d2') =>
  `<defs><radialGradient id="lamp" cx=".33" cy=".27" r="1"><stop stop-color="#fff" stop-opacity=".45"/><stop offset=".6" stop-color="#fff" stop-opacity="0"/><stop offset="1" stop-color="#7a4a1a" stop-opacity=".14"/></radialGradient></defs>` +
  `<rect width="${w}" height="${h}" fill="${colour}"/><rect width="${w}" height="${h}" fill="url(#lamp)"/>`
