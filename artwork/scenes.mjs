// Illustrations, backgrounds and banners. A scene is a soft shape, a few 3D objects that throw a shadow, and small accents.
// Each gives [width, height, SVG body, pixels wide].
import { dice } from './food/relief.mjs'
import { pizza } from './food/pizza.mjs'
import { draw, glyph, image, object, palette as p, text } from './draw.mjs'
import { marks, symbol, wordmark } from './marks.mjs'

const kept = new Map()
const keep = (key, make) => {
  if (!kept.has(key)) kept.set(key, make())
  return kept.get(key)
}
const pie = (seed, on, sauce) =>
  keep(`pizza ${seed}`, () =>
    pizza({ seed, on, sauce, pixels: 760 }).picture({ cutOut: true }).resize(520).png().toBuffer(),
  )
const mark = name => keep(name, async () => draw(...marks[name].slice(0, 3), 400))

// What scenes are put together from.
const things = {
  pizza: () => pie(21, ['pepperoni', 'basil', 'olive']),
  veg: () => pie(12, ['tomato', 'capsicum', 'mushroom', 'corn']),
  margherita: () => pie(5, ['mozzarella', 'basil']),
  olives: () => pie(29, ['olive', 'tomato', 'yellowPepper', 'basil']),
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
  shop: async () => draw(200, 180, shop, 500),
  coin: () => mark('bv_coins_inner_ic'),
  rupee: () => mark('rupee_coin_ic'),
  closed: () => mark('closed_ic'),
  no: () => mark('payment_failure'),
  pin: () => mark('map_center_pin'),
}

const shop = `<rect x="22" y="70" width="156" height="104" rx="8" fill="#fff4df"/><rect x="22" y="150" width="156" height="24" rx="6" fill="#eddcbb"/><rect x="112" y="96" width="46" height="78" rx="5" fill="#7a4a26"/><rect x="118" y="102" width="34" height="40" rx="3" fill="#bfe6ef"/><rect x="38" y="96" width="60" height="46" rx="5" fill="#bfe6ef"/><path d="M38 128l32-32h14l-46 46z" fill="#fff" opacity=".5"/>
<path d="M26 22h148l16 44H10z" fill="#fff"/>${[0, 2, 4].map(k => `<path d="M${26 + k * 29.6} 22h29.6L${10 + (k + 1) * 36} 66h-36z" fill="${p.brand}"/>`).join('')}${[0, 1, 2, 3, 4].map(k => `<path d="M${10 + k * 36} 66h36v6a18 18 0 0 1-36 0z" fill="${k % 2 ? '#f2f2ee' : '#00562a'}"/>`).join('')}<rect x="24" y="12" width="152" height="12" rx="6" fill="${p.orange}"/>`

const sparks = (w, h, count, seed) => {
  const roll = dice(seed)
  return Array.from({ length: count }, (_, k) => {
    const x = w * (0.08 + 0.84 * roll())
    const y = h * (0.06 + 0.5 * roll())
    const c = [p.gold, p.tomato, p.leaf, p.orange, p.green][k % 5]
    return k % 3
      ? `<rect x="${x}" y="${y}" width="${w * 0.022}" height="${w * 0.01}" rx="1" fill="${c}" transform="rotate(${roll() * 180} ${x} ${y})"/>`
      : `<circle cx="${x}" cy="${y}" r="${w * 0.008}" fill="${c}"/>`
  }).join('')
}

/** items: [thing, centre x, foot y, size, turn], as parts of the width; things stand on a shadow unless they are turned or `flat` */
async function scene(w, h, items, { back = p.mint, party = 0, px = 600 } = {}) {
  const blob = back
    ? `<path transform="translate(${w / 2} ${h * 0.52}) scale(${w * 0.0047} ${h * 0.0047})" d="M-88-18C-84-72-34-96 14-90S92-58 94-8 66 82 8 86-92 36-88-18z" fill="${back}"/>`
    : ''
  let body = ''
  for (const [name, x, y, size, turn = 0, flat = false] of items) {
    const s = size * w
    const cx = x * w
    const foot = y * h
    if (!turn && !flat)
      body += `<ellipse cx="${cx}" cy="${foot - s * 0.03}" rx="${s * 0.46}" ry="${s * 0.055}" fill="#0b3d22" opacity=".16"/>`
    body += image(
      await things[name](),
      cx - s / 2,
      foot - s,
      s,
      s,
      turn ? `transform="rotate(${turn} ${cx} ${foot - s / 2})"` : '',
    )
  }
  return [w, h, blob + (party ? sparks(w, h, party, w + items.length) : '') + body, px]
}

/** Streets, a park and a river, for everything that stands in for a map. */
const streets = (w, h, ground = '#eef1ec') =>
  `<rect width="${w}" height="${h}" fill="${ground}"/><path d="M${-w * 0.1} ${h * 0.78}C${w * 0.3} ${h * 0.6} ${w * 0.5} ${h * 0.98} ${w * 1.1} ${h * 0.7}" stroke="#cfe6ee" stroke-width="${w * 0.09}" fill="none"/><rect x="${w * 0.58}" y="${h * 0.12}" width="${w * 0.3}" height="${h * 0.2}" rx="${w * 0.03}" fill="#d5ead2"/>` +
  [
    [0, 0.2, 1, 0.1],
    [0, 0.45, 1, 0.38],
    [0, 0.66, 1, 0.52],
    [0.2, 0, 0.32, 1],
    [0.52, 0, 0.5, 1],
    [0.86, 0, 0.97, 1],
  ]
    .map(
      ([a, b, c, d], k) =>
        `<path d="M${a * w} ${b * h}L${c * w} ${d * h}" stroke="#fff" stroke-width="${w * (k % 2 ? 0.02 : 0.034)}"/>`,
    )
    .join('')

/** Faint kitchen glyphs, for headers and placeholders. */
const pattern = (w, h, colour, opacity, seed, step = 62) => {
  const roll = dice(seed)
  const set = ['pizza', 'leaf', 'pepper', 'cheese', 'fork-knife', 'cookie', 'carrot', 'chef-hat']
  let out = ''
  let k = 0
  for (let y = -step / 3; y < h; y += step)
    for (let x = (k % 2) * (step / 2) - step / 3; x < w; x += step) {
      out += glyph(set[Math.floor(roll() * set.length)], colour, { x, y, size: step * 0.5, turn: roll() * 60 - 30 })
      k += 1
    }
  return `<g opacity="${opacity}">${out}</g>`
}
const faded = (w, h, size) => [
  w,
  h,
  `<rect width="${w}" height="${h}" fill="#eef2ef"/>${pattern(w, h, '#9fb5a8', 0.28, w)}<g opacity=".4" transform="translate(${w / 2 - size / 2 - size * 0.03} ${h / 2 - size / 2}) scale(${size / 100})">${grey(symbol('#8fa398'))}</g>`,
  Math.min(1080, w * 3),
]
const grey = svg =>
  svg
    .replace(/#dc8c34/g, '#8fa398')
    .replace(/#ffd267/g, '#dfe7e2')
    .replaceAll(p.tomato, '#8fa398')
    .replaceAll(p.leaf, '#8fa398')
const fadeDown = (from, to) =>
  `<defs><linearGradient id="f" x2="0" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient></defs>`
const whole = async (name, x, y, size, turn = 0) =>
  `<circle cx="${x + size * 0.02}" cy="${y + size * 0.03}" r="${size * 0.47}" fill="#000" opacity=".22"/>${image(await things[name](), x - size / 2, y - size / 2, size, size, `transform="rotate(${turn} ${x} ${y})"`)}`

/** An offer in words on the brand's green, with a dish at the right; the sandbox's home feed uses it too. */
export async function banner(title, line, dish, { w = 360, h = 170, from = '#0a7a40', to = '#04391b' } = {}) {
  return [
    w,
    h,
    `${fadeDown(from, to)}<rect width="${w}" height="${h}" fill="url(#f)"/>${pattern(w, h, '#ffffff', 0.07, title.length)}${await whole(dish, w * 0.84, h * 0.58, h * 1.02, 20)}` +
      `${text(title, w * 0.06, h * 0.47, Math.min(h * 0.17, (w * 0.9) / title.length), p.white, { weight: 900, anchor: 'start' })}${text(line, w * 0.06, h * 0.63, Math.min(h * 0.085, (w * 0.95) / line.length), '#ffe08a', { anchor: 'start' })}`,
    1080,
  ]
}

/** The same for a whole phone screen. */
async function story(title, line, dish, colours = ['#0a7a40', '#04391b']) {
  return [
    360,
    640,
    `${fadeDown(...colours)}<rect width="360" height="640" fill="url(#f)"/>${pattern(360, 640, '#ffffff', 0.06, title.length)}${await whole(dish, 180, 430, 350, 15)}${text(title, 180, 150, 40, p.white, { weight: 900 })}${text(line, 180, 186, 17, '#ffe08a')}`,
    720,
  ]
}

/** For a banner that comes up over the home screen. */
const popup = async (title, line, dish, { from, to }) => [
  412,
  440,
  `${fadeDown(from, to)}<rect width="412" height="440" fill="url(#f)"/>${pattern(412, 440, '#ffffff', 0.06, title.length)}${await whole(dish, 206, 300, 270, 15)}${text(title, 206, 76, 36, p.white, { weight: 900 })}${text(line, 206, 112, 18, '#ffe08a')}`,
  1080,
]

const ember = { from: '#c2471a', to: '#7a1f0b' }
const night = { from: '#24507a', to: '#14213d' }

/** Coins that lie about: x, y, size, turn */
const coins = async (...places) =>
  (
    await Promise.all(
      places.map(async ([x, y, size, turn]) =>
        image(await things.coin(), x - size / 2, y - size / 2, size, size, `transform="rotate(${turn} ${x} ${y})"`),
      ),
    )
  ).join('')

/** Pictures of the sandbox's home feed, by file name. */
export const feed = {
  'banner-two-for-one': () =>
    banner('Two for one', 'On medium pizzas, every day', 'olives', { w: 412, h: 165, ...ember }),
  'banner-free-delivery': () => banner('Free delivery', 'On orders above \u20b9399', 'veg'),
  'banner-coins': () => banner('Earn coins', 'Back on every slice you order', 'margherita', night),
  'banner-new': () => banner('New: Garden Pesto', 'Basil pesto, torn mozzarella', 'margherita'),
  'banner-dine-in': () => banner('Book a table', 'Hot from the oven to your seat', 'pizza', night),
  'banner-welcome': () => banner('Half off', 'Your first order, with WELCOME50', 'olives', ember),
  'banner-back-again': () => banner('We missed you', 'Your table is where you left it', 'margherita', ember),
  'banner-feast': () => banner('20% off a feast', 'On orders above \u20b9999, with FEAST20', 'pizza', ember),
  'banner-pizza-100': () => banner('\u20b9100 off pizzas', 'From \u20b9499, with PIZZA100', 'veg'),
  'blog-oven': () => banner('The oven', 'What heat does to dough', 'olives', { w: 240, h: 130, ...ember }),
  'blog-garden': () => banner('The garden', 'Who grows our peppers', 'veg', { w: 240, h: 130 }),
  'nudge-packs': () => popup('Ten pizzas, paid once', 'Have them one by one, when you like', 'olives', ember),
  'banner-packs': () => banner('Packs', 'Pay once, save on every bite', 'margherita'),
  'banner-call': () => banner('Give us a call', 'We take orders by phone, day and night', 'veg', night),
  'banner-photo-order': () => banner('Order by photo', 'Send us a picture of your list', 'pizza'),
  'banner-find-us': () => banner('Find our counter', 'Food court, Tower B', 'margherita', night),
  'banner-after-dark': () =>
    banner('After dark', 'Hot pizza until half past two', 'pizza', { w: 360, h: 140, ...night }),
  'banner-no-meat': () => banner('No meat, ever', 'A kitchen for vegetables alone', 'veg', { w: 360, h: 120 }),
  // Without a ground of their own: they lie on the colours of their row or page.
  'packs-header': async () => [
    412,
    213,
    `${await whole('margherita', 334, 106, 178, 12)}${text('Pay once,', 24, 82, 28, p.white, { weight: 900, anchor: 'start' })}${text('eat for weeks', 24, 114, 28, p.white, { weight: 900, anchor: 'start' })}${text('Save on every bite', 24, 143, 16, '#ffe08a', { anchor: 'start' })}`,
    1080,
  ],
  'title-garden': async () => [
    360,
    221,
    `${await whole('veg', 180, 72, 140, 12)}${text('From the garden', 180, 180, 38, p.brand, { weight: 900 })}${text('Picked, washed, baked', 180, 203, 16, p.dark)}`,
    720,
  ],
  'whole-pizza': async () => [206, 142, await whole('olives', 112, 71, 138, 12), 618],
  'rewards-ground': async () => [
    412,
    420,
    `${fadeDown('#0a7a40', '#04391b')}<rect width="412" height="420" fill="url(#f)"/>${pattern(412, 420, '#ffffff', 0.06, 3)}` +
      (await coins([52, 104, 54, -14], [380, 40, 38, 12], [346, 102, 52, 18], [96, 46, 28, 10], [318, 36, 22, -8])),
    824,
  ],
  'reward-cinema': async () => [
    300,
    300,
    `${fadeDown(night.from, night.to)}<rect width="300" height="300" fill="url(#f)"/><path d="M0 0L230 300H70z" fill="#fff" opacity=".07"/><path d="M300 0L230 300H70z" fill="#fff" opacity=".05"/>` +
      `${image(await things.ticket(), 62, 62, 180, 180, 'transform="rotate(-12 150 150)"')}`,
    600,
  ],
  'rewards-way': async () => {
    const steps = [
      ['olives', 'Order', 'Every pizza counts'],
      ['coin', 'Earn', 'Coins for each order'],
      ['gift', 'Enjoy', 'Collect your reward'],
    ]
    const step = async ([thing, title, line], k) =>
      `<ellipse cx="${68 + k * 122}" cy="112" rx="34" ry="5" fill="#0b3d22" opacity=".14"/>${image(await things[thing](), 28 + k * 122, 30, 80, 80)}${text(title, 68 + k * 122, 140, 19, p.brand, { weight: 900 })}${text(line, 68 + k * 122, 157, 10.5, p.dark)}`
    const arrow = k => glyph('caret-right-bold', p.orange, { x: 120 + k * 122, y: 62, size: 20 })
    return [
      380,
      180,
      `<rect width="380" height="180" fill="#fff8e6"/>${(await Promise.all(steps.map(step))).join('')}${arrow(0)}${arrow(1)}`,
      1140,
    ]
  },
  'story-oven': () => story('Stone baked', 'Ninety seconds at 400 degrees', 'olives', [ember.from, ember.to]),
  'story-coins': () => story('Earn coins', 'One coin is one rupee', 'margherita', [night.from, night.to]),
  'story-ground': () => story('', '', 'veg'),
  'story-garden': () => story('Garden fresh', 'Six vegetables, one pizza', 'veg'),
  'story-cheese': () =>
    story('Long threads', 'Mozzarella that won\u2019t let go', 'margherita', [night.from, night.to]),
}

export const scenes = {
  // nothing here, something went wrong
  network_error_ic: () => scene(130, 130, [['dish', 0.5, 0.86, 0.66]], { px: 390 }),
  nodata: () =>
    scene(200, 150, [
      ['plate', 0.47, 0.86, 0.5],
      ['lens', 0.68, 0.95, 0.3, 8],
    ]),
  empty_orders_ic: () =>
    scene(200, 180, [
      ['receipt', 0.42, 0.86, 0.5],
      ['margherita', 0.68, 0.94, 0.36, 10],
    ]),
  no_stores_image: () =>
    scene(
      260,
      220,
      [
        ['shop', 0.5, 0.88, 0.62],
        ['closed', 0.72, 0.72, 0.24, 4],
      ],
      { px: 780 },
    ),
  no_purchased_packs: () =>
    scene(220, 190, [
      ['box', 0.5, 0.9, 0.56],
      ['ticket', 0.74, 0.6, 0.3, 14],
    ]),
  no_rewards_ic: () =>
    scene(
      150,
      150,
      [
        ['gift', 0.5, 0.86, 0.58],
        ['coin', 0.78, 0.95, 0.24, 6],
      ],
      { px: 450 },
    ),
  location_not_found: () =>
    scene(200, 180, [
      ['map', 0.5, 0.9, 0.62],
      ['pushpin', 0.58, 0.62, 0.36, 6],
    ]),
  address_screen_not_serviceable_ic: () =>
    scene(220, 190, [
      ['map', 0.46, 0.86, 0.56],
      ['scooter', 0.68, 0.95, 0.44],
    ]),
  no_gps_illus: () =>
    scene(
      320,
      240,
      [
        ['map', 0.5, 0.88, 0.5],
        ['pin', 0.5, 0.6, 0.24, 0, true],
      ],
      { px: 960 },
    ),
  order_rejected_vector: () =>
    scene(
      130,
      130,
      [
        ['receipt', 0.46, 0.86, 0.6],
        ['no', 0.74, 0.94, 0.34, 0, true],
      ],
      { back: p.blush, px: 390 },
    ),
  empty_cart: () =>
    scene(220, 190, [
      ['cart', 0.48, 0.88, 0.54],
      ['veg', 0.74, 0.5, 0.3, 12],
    ]),
  empty_cart_ic: () =>
    scene(200, 150, [
      ['cart', 0.46, 0.9, 0.6],
      ['veg', 0.72, 0.5, 0.34, 12],
    ]),
  rider_not_found: () =>
    scene(200, 170, [
      ['scooter', 0.45, 0.86, 0.56],
      ['lens', 0.76, 0.9, 0.28, 8],
    ]),
  pending_order: () => scene(160, 140, [['chef', 0.5, 0.9, 0.62]], { back: p.cream, px: 480 }),

  // an order is done
  delivery_order_completed_vector: () =>
    scene(
      317,
      269,
      [
        ['house', 0.66, 0.8, 0.46],
        ['scooter', 0.34, 0.92, 0.42],
      ],
      { party: 26, px: 951 },
    ),
  pickup_order_completed: () =>
    scene(
      317,
      269,
      [
        ['shop', 0.6, 0.82, 0.52],
        ['bags', 0.3, 0.92, 0.34],
      ],
      { party: 26, px: 951 },
    ),
  dinein_order_completed: () =>
    scene(
      317,
      269,
      [
        ['plate', 0.5, 0.92, 0.64],
        ['pizza', 0.5, 0.79, 0.33, 1],
      ],
      { party: 26, px: 951 },
    ),
  incar_order_completed: () =>
    scene(
      317,
      269,
      [
        ['car', 0.46, 0.92, 0.56],
        ['bags', 0.78, 0.92, 0.3],
      ],
      { party: 26, px: 951 },
    ),
  order_completed_vector: () => scene(317, 269, [['party', 0.5, 0.9, 0.56]], { party: 26, px: 951 }),

  // dining in, packs, gifts, coins
  dinein_welcome_ic: () =>
    scene(
      300,
      250,
      [
        ['chair', 0.2, 0.9, 0.28],
        ['plate', 0.54, 0.94, 0.52],
        ['margherita', 0.54, 0.83, 0.27, 1],
        ['candle', 0.86, 0.84, 0.22],
      ],
      { back: p.cream, px: 900 },
    ),
  dinein_table_ic: () =>
    scene(
      110,
      110,
      [
        ['plate', 0.5, 0.9, 0.74],
        ['pizza', 0.5, 0.73, 0.4, 1],
      ],
      { back: p.cream, px: 330 },
    ),
  dineIn_vector: () => scene(200, 170, [['plate', 0.5, 0.9, 0.6]], { back: p.cream }),
  incar_dinein_illus: async () => {
    const [, , body] = await scene(
      360,
      220,
      [
        ['shop', 0.72, 0.86, 0.42],
        ['car', 0.34, 0.96, 0.44],
      ],
      { back: '' },
    )
    return [
      360,
      220,
      `<rect width="360" height="220" fill="#dff1e8"/><path d="M0 168h360v52H0z" fill="#b9cfc2"/><path d="M8 196h40M88 196h40M168 196h40M248 196h40M328 196h32" stroke="#fff" stroke-width="4"/>${body}`,
      1080,
    ]
  },
  reserve_ql: () =>
    scene(
      150,
      150,
      [
        ['calendar', 0.45, 0.84, 0.56],
        ['plate', 0.7, 0.95, 0.42],
      ],
      { back: p.cream, px: 450 },
    ),
  direct_pay_ql: () =>
    scene(
      150,
      150,
      [
        ['card', 0.48, 0.84, 0.62, -8],
        ['rupee', 0.72, 0.9, 0.32, 6],
      ],
      { px: 450 },
    ),
  menu_ql: () =>
    scene(
      150,
      150,
      [
        ['veg', 0.47, 0.86, 0.66, 6],
        ['drink', 0.78, 0.94, 0.42],
      ],
      { back: p.blush, px: 450 },
    ),
  vuzezu_locker_ql: () =>
    scene(
      150,
      150,
      [
        ['box', 0.5, 0.88, 0.62],
        ['pizza', 0.74, 0.96, 0.34, 8],
      ],
      { px: 450 },
    ),
  referral_gift_ic: () =>
    scene(
      200,
      170,
      [
        ['gift', 0.44, 0.9, 0.52],
        ['coin', 0.74, 0.92, 0.24, 8],
        ['coin', 0.82, 0.62, 0.16, -12],
      ],
      { party: 14 },
    ),
  cashback_received: () =>
    scene(
      120,
      110,
      [
        ['purse', 0.46, 0.9, 0.62],
        ['rupee', 0.74, 0.56, 0.34, 10],
      ],
      { back: '', px: 360 },
    ),
  wallet_color_ic: () =>
    scene(
      100,
      100,
      [
        ['purse', 0.5, 0.94, 0.84],
        ['rupee', 0.74, 0.5, 0.4, 10],
      ],
      { back: '', px: 300 },
    ),
  ace_milestone_ic: () => scene(100, 100, [['trophy', 0.5, 0.94, 0.84]], { back: '', px: 300 }),
  hi_img: () => scene(100, 100, [['wave', 0.5, 0.94, 0.84, 1]], { back: '', px: 300 }),
  add_address_img: () =>
    scene(200, 170, [
      ['house', 0.5, 0.9, 0.52],
      ['pin', 0.76, 0.66, 0.22, 0, true],
    ]),
  fun_fact_img: () => scene(107, 107, [['chef', 0.5, 1, 0.94, 0, true]], { back: '', px: 321 }),

  // placeholders
  monochrome: () => faded(200, 200, 92),
  default_banner: () => faded(360, 180, 84),
  default_widget_banner: () => faded(360, 150, 72),
  bogo_banner_placeholder: () => faded(412, 165, 84),
  default_food_img: () => faded(240, 180, 90),
  vavaz_placeholder: () => faded(200, 201, 96),
  default_pic: () => [
    100,
    100,
    `<circle cx="50" cy="50" r="50" fill="${p.mint}"/>${glyph('user-fill', p.brand, { x: 20, y: 20, size: 60 })}`,
    240,
  ],
  map_placeholder: () => [360, 160, streets(360, 160), 1080],
  location_loading_bg: () => [360, 780, streets(360, 780, '#f4f6f2'), 720],

  // backgrounds and decoration
  login_screen_bg: async () => [
    360,
    780,
    `${fadeDown('#0a7a40', '#033317')}<rect width="360" height="780" fill="url(#f)"/>${pattern(360, 780, '#ffffff', 0.06, 4)}${await whole('pizza', 330, 60, 270, 20)}${await whole('veg', -20, 235, 190, -30)}${await whole('margherita', 40, 735, 260, 10)}${await whole('pizza', 352, 690, 170, 120)}`,
    1080,
  ],
  otp_screen_bottom: async () => [
    360,
    320,
    `${fadeDown('#ffffff', '#e5f6ee')}<rect width="360" height="320" fill="url(#f)"/>${await whole('veg', 70, 300, 230, 0)}${await whole('pizza', 270, 262, 260, 40)}`,
    1080,
  ],
  collections_header_bg_light: () => [360, 140, pattern(360, 140, '#ffffff', 0.12, 7), 1080],
  collections_header_bg: () => [360, 140, pattern(360, 140, '#333333', 0.1, 7), 1080],
  error_message_background: () => [
    360,
    48,
    `<rect width="360" height="48" rx="10" fill="${p.blush}"/><path d="M0 10a10 10 0 0 1 10-10h150l-60 48H10A10 10 0 0 1 0 38z" fill="#fff" opacity=".35"/>`,
    1080,
  ],
  divider_ic: async () => [
    360,
    62,
    `<path d="M0 54h104M256 54h104" stroke="${p.light}" stroke-width="1.5" stroke-dasharray="1 6" stroke-linecap="round"/>${wordmark(122, 50, 36, '#a9bdb1')}<g>${image(await things.herb(), 0, 14, 34)}${image(await things.tomato(), 326, 20, 30)}</g>`,
    1080,
  ],
  offer_header_img: () => [
    300,
    44.8,
    `<path d="M24 0h252l24 44.8H0z" fill="${p.brand}"/><path d="M24 0h252l4 7H20z" fill="#fff" opacity=".18"/>${glyph('seal-percent-fill', p.gold, { x: 66, y: 9, size: 27 })}${text('Pay here & save', 164, 29, 17, p.white)}`,
    900,
  ],
  gray_wave_bg_image: () => [360, 120, '<path d="M0 40c60-40 120-40 180 0s120 40 180 0v80H0z" fill="#f0f0f0"/>', 720],
  promo_bg: () => [
    360,
    160,
    `<rect width="360" height="160" rx="16" fill="${p.cream}"/>${pattern(360, 160, p.orange, 0.18, 3)}`,
    720,
  ],
  tesitng_header_light: () => [
    360,
    200,
    `${fadeDown('#e5f6ee', '#ffffff')}<rect width="360" height="200" fill="url(#f)"/>${pattern(360, 200, p.brand, 0.07, 8)}`,
    720,
  ],
  tetsing_header_dark: () => [
    360,
    200,
    `${fadeDown('#0a7a40', '#04391b')}<rect width="360" height="200" fill="url(#f)"/>${pattern(360, 200, '#ffffff', 0.07, 8)}`,
    720,
  ],
  festive_offers_banner: () => banner('Festive feast', 'Two pizzas, one sweet price', 'veg'),
  deal_of_the_day_banner: () => banner('Deal of the day', 'Fresh from the oven till 6 pm', 'pizza'),
  ace_milestone_white_bg_ic: async () => {
    const [w, h, body] = await scene(100, 100, [['trophy', 0.5, 0.84, 0.62]], { back: '' })
    return [w, h, `<circle cx="50" cy="50" r="50" fill="#fff"/>${body}`, 300]
  },
  promo_widget_footer: () => [
    67,
    63,
    `<path d="M67 0v63H0C4 26 30 2 67 0z" fill="${p.mint}"/>${glyph('seal-percent-fill', p.green, { x: 24, y: 19, size: 38 })}`,
    268,
  ],
  promo_widget_footer_free: async () => [
    92,
    67,
    `<path d="M92 0v67H0C8 28 42 2 92 0z" fill="${p.mint}"/>${image(await things.gift(), 38, 14, 46)}`,
    368,
  ],
  gift_bottom: () => [
    360,
    40,
    `<path d="M0 24c30-16 60-16 90 0s60 16 90 0 60-16 90 0 60 16 90 0v16H0z" fill="${p.mint}"/>${sparks(360, 44, 24, 9)}`,
    1080,
  ],
}
