// The app's illustrations and backgrounds: a few 3D objects with shadows on a soft shape.
// Each entry returns [width, height, SVG body, width in pixels].
import { seededRandom } from './food/relief.mjs'
import { glyph, image, palette as p, text } from './draw.mjs'
import { banner } from './feed.mjs'
import { symbol, wordmark } from './marks.mjs'
import { fadeDown, lay, pattern, thing } from './things.mjs'

/**
 * Returns scraps of paper as still SVG shapes. The same size, count and seed are meant to give the
 * same picture, as all positions and turns come from one seeded generator.
 */
const sparks = (w, h, count, seed) => {
  const random = seededRandom(seed)
  return Array.from({ length: count }, (_, k) => {
    const x = w * (0.08 + 0.84 * random())
    // Keeps the scraps between 6% and 56% of the height, so they surround the upper part of the
    // objects and leave the ground free.
    const y = h * (0.06 + 0.5 * random())
    const c = [p.gold, p.tomato, p.leaf, p.orange, p.green][k % 5]
    // Each third scrap, beginning with the first, is a dot. The others are strips turned about
    // their own corner, which takes one more random number, so changing this condition also moves
    // all later scraps.
    return k % 3
      ? `<rect x="${x}" y="${y}" width="${w * 0.022}" height="${w * 0.01}" rx="1" fill="${c}" transform="rotate(${random() * 180} ${x} ${y})"/>`
      : `<circle cx="${x}" cy="${y}" r="${w * 0.008}" fill="${c}"/>`
  }).join('')
}

/**
 * `items` are [thing, centre x, bottom y, size, turn, isFlat] as parts of the width and height. Objects have a shadow
 * unless they are turned or flat.
 */
async function scene(w, h, items, { back = p.mint, party = 0, px = 600 } = {}) {
  // The shape is drawn around the origin, about 188 units wide, and scaled by `w * 0.0047`, so it
  // covers some 88% of the width. An empty string for `back` leaves it out, whereas an omitted
  // `back` gives the mint one.
  const blob = back
    ? `<path transform="translate(${w / 2} ${h * 0.52}) scale(${w * 0.0047} ${h * 0.0047})" d="M-88-18C-84-72-34-96 14-90S92-58 94-8 66 82 8 86-92 36-88-18z" fill="${back}"/>`
    : ''
  let body = ''
  // Awaiting the things one after another keeps the SVG in the order of `items`, so a later item
  // covers an earlier one.
  for (const [name, x, y, size, turn = 0, flat = false] of items) {
    // Objects are square and sized by the width alone, while `y` counts in heights. In `nodata`,
    // 200 by 150, the plate has `s` 100, its centre at x 94 and its foot at y 129, so its image
    // begins at 44, 29.
    const s = size * w
    const cx = x * w
    const foot = y * h
    // The shadow lies slightly above the foot, so the object covers part of it. Any turn other
    // than 0 omits it, even a turn of 1 degree, which several scenes use for things that lie on a
    // plate.
    if (!turn && !flat)
      body += `<ellipse cx="${cx}" cy="${foot - s * 0.03}" rx="${s * 0.46}" ry="${s * 0.055}" fill="#0b3d22" opacity=".16"/>`
    // The turn is about the centre of the image, not its foot, so a turned object keeps its place
    // but its lowest point may move.
    body += image(
      await thing(name),
      cx - s / 2,
      foot - s,
      s,
      s,
      turn ? `transform="rotate(${turn} ${cx} ${foot - s / 2})"` : '',
    )
  }
  // The scraps lie over the soft shape and behind the objects. Their seed is the width plus the
  // number of items, so scenes that agree in size, item count and `party` share one arrangement:
  // the four completed orders with two items all use 317 + 2 = 319.
  return [w, h, blob + (party ? sparks(w, h, party, w + items.length) : '') + body, px]
}

/** Draws streets, a park and a river, as a placeholder for maps. */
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

/**
 * Draws a grey placeholder: a pattern seeded by the width, with the symbol at `size` over its
 * middle, moved left by 3% of `size`. The output is three times as wide as the drawing but at most
 * 1080 pixels, so 200 gives 600 and 412 gives 1080 instead of 1236.
 */
const faded = (w, h, size) => [
  w,
  h,
  `<rect width="${w}" height="${h}" fill="#eef2ef"/>${pattern(w, h, '#9fb5a8', 0.28, w)}<g opacity=".4" transform="translate(${w / 2 - size / 2 - size * 0.03} ${h / 2 - size / 2}) scale(${size / 100})">${grey(symbol('#8fa398'))}</g>`,
  Math.min(1080, w * 3),
]
/**
 * Swaps exact colour strings in the finished SVG. A colour that is not listed, or is written in
 * another letter case, passes through unchanged, so new colours of the symbol need a line here.
 */
const grey = svg =>
  svg
    .replace(/#dc8c34/g, '#8fa398')
    .replace(/#ffd267/g, '#dfe7e2')
    .replaceAll(p.tomato, '#8fa398')
    .replaceAll(p.leaf, '#8fa398')
/**
 * The values are functions, so nothing is drawn until an entry is called. Some return an array and
 * others a promise of one; a caller that awaits the result handles both.
 */
export const scenes = {
  // Empty states and errors
  network_error_ic: () => scene(130, 130, [['dish', 0.5, 0.86, 0.66]], { px: 390 }),
  nodata: () =>
    scene(200, 150, [
      ['plate', 0.47, 0.86, 0.5],
      ['lens', 0.68, 0.95, 0.3, 8],
    ]),
  // `margherita` is not among the keys of `things`, so `thing` takes it from the menu as a dish
  // without its table.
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
  // The pin is marked flat because it stands on the map in the middle of the picture; a shadow at
  // its foot would be drawn across the map.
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
  // The sign is upright, so only the flat flag keeps it from getting a shadow like an object on
  // the ground.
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

  // Completed orders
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
  // The pizza comes after the plate to lie on it, and its foot at 0.79 is above the plate's at
  // 0.92, which puts it inside the rim. Its turn of 1 degree is hardly visible but suppresses the
  // shadow.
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
  // With a single item the seed of the scraps is 318, so they lie differently from those of the
  // other completed orders.
  order_completed_vector: () => scene(317, 269, [['party', 0.5, 0.9, 0.56]], { party: 26, px: 951 }),

  // Dine-in, packs, gifts, coins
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
  // Uses only the body of a scene and puts its own sky and road beneath. The empty `back` matters,
  // since a soft shape would otherwise cover the road. The feet, at 0.86 and 0.96 of 220, come to
  // y 189 and 211, both on the road that spans 168 to 220.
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
  // The coin appears twice at different sizes, but `thing` makes its image only once. Both coins
  // are turned, so only the gift has a shadow.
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
  // The turn of 1 degree serves to leave out the shadow under the hand.
  hi_img: () => scene(100, 100, [['wave', 0.5, 0.94, 0.84, 1]], { back: '', px: 300 }),
  add_address_img: () =>
    scene(200, 170, [
      ['house', 0.5, 0.9, 0.52],
      ['pin', 0.76, 0.66, 0.22, 0, true],
    ]),
  // The foot is on the lower edge of the picture, where a shadow would be cut off: it would reach
  // about 2.5 units below the edge. The flat flag prevents it.
  fun_fact_img: () => scene(107, 107, [['chef', 0.5, 1, 0.94, 0, true]], { back: '', px: 321 }),

  // Placeholders
  monochrome: () => faded(200, 200, 92),
  default_banner: () => faded(360, 180, 84),
  default_widget_banner: () => faded(360, 150, 72),
  bogo_banner_placeholder: () => faded(412, 165, 84),
  default_food_img: () => faded(240, 180, 90),
  vavaz_placeholder: () => faded(200, 201, 96),
  // The glyph is 60 units wide and starts at 20, so it sits in the middle of the circle of 100.
  default_pic: () => [
    100,
    100,
    `<circle cx="50" cy="50" r="50" fill="${p.mint}"/>${glyph('user-fill', p.brand, { x: 20, y: 20, size: 60 })}`,
    240,
  ],
  map_placeholder: () => [360, 160, streets(360, 160), 1080],
  // The same streets stretched to a tall screen: their positions are shares of width and height,
  // while line widths depend on the width alone and so match those of `map_placeholder`.
  location_loading_bg: () => [360, 780, streets(360, 780, '#f4f6f2'), 720],

  // Backgrounds and decoration
  login_screen_bg: async () => [
    360,
    780,
    `${fadeDown('#0a7a40', '#033317')}<rect width="360" height="780" fill="url(#f)"/>${pattern(360, 780, '#ffffff', 0.06, 4)}${await lay(
      [
        ['pizza', 330, 60, 270, 20],
        ['veg', -20, 235, 190, -30],
        ['margherita', 40, 735, 260, 10],
        ['pizza', 352, 690, 170, 40],
      ],
    )}`,
    1080,
  ],
  // Both pizzas run over the edges and are cut there: the left one spans x -45 to 185 and y 185 to
  // 415 in a picture of 360 by 320. The two overlap from x 140 to 185, where the second is on top.
  otp_screen_bottom: async () => [
    360,
    320,
    `${fadeDown('#ffffff', '#e5f6ee')}<rect width="360" height="320" fill="url(#f)"/>${await lay([
      ['veg', 70, 300, 230],
      ['pizza', 270, 262, 260, 20],
    ])}`,
    1080,
  ],
  // There is no ground behind the glyphs, so the image is transparent and white glyphs show only
  // on a coloured surface. The dark glyphs of the next entry use the same size and seed and so
  // fall in the same places.
  collections_header_bg_light: () => [360, 140, pattern(360, 140, '#ffffff', 0.12, 7), 1080],
  collections_header_bg: () => [360, 140, pattern(360, 140, '#333333', 0.1, 7), 1080],
  error_message_background: () => [
    360,
    48,
    `<rect width="360" height="48" rx="10" fill="${p.blush}"/><path d="M0 10a10 10 0 0 1 10-10h150l-60 48H10A10 10 0 0 1 0 38z" fill="#fff" opacity=".35"/>`,
    1080,
  ],
  // The dotted lines end at 104 and resume at 256 to leave room for the wordmark. Dashes of length
  // 1 with round caps look like dots.
  divider_ic: async () => [
    360,
    62,
    `<path d="M0 54h104M256 54h104" stroke="${p.light}" stroke-width="1.5" stroke-dasharray="1 6" stroke-linecap="round"/>${wordmark(122, 50, 36, '#a9bdb1')}<g>${image(await thing('herb'), 0, 14, 34)}${image(await thing('tomato'), 326, 20, 30)}</g>`,
    1080,
  ],
  // The lighter strip must follow the slanted sides: they move out by 24 over a height of 44.8, so
  // by about 3.75 over the strip's 7, which is drawn as 4.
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
  // The gradient of `fadeDown` has to be in the same SVG as the rectangle that refers to it by
  // `#f`. The dark version below has the same size and seed, so its glyphs match.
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
  festive_offers_banner: () => banner('Festive feast', 'Two pizzas, one sweet price', [['veg', 312, 100, 172]]),
  deal_of_the_day_banner: () => banner('Deal of the day', 'Fresh from the oven till 6 pm', [['pizza', 312, 100, 172]]),
  // The white disc must come before the body, or it would hide the trophy. The pixel width of the
  // inner scene is dropped, so 300 has to be given here.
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
  // The gift spans 38 to 84 across and 14 to 60 down, which keeps it in the lower right, where the
  // curved corner is filled.
  promo_widget_footer_free: async () => [
    92,
    67,
    `<path d="M92 0v67H0C8 28 42 2 92 0z" fill="${p.mint}"/>${image(await thing('gift'), 38, 14, 46)}`,
    368,
  ],
  // The scraps are placed for a height of 44 although the image has 40. This puts their y between
  // about 2.6 and 24.6, around the upper part of the wave, and they are drawn over it.
  gift_bottom: () => [
    360,
    40,
    `<path d="M0 24c30-16 60-16 90 0s60 16 90 0 60-16 90 0 60 16 90 0v16H0z" fill="${p.mint}"/>${sparks(360, 44, 24, 9)}`,
    1080,
  ],
}
