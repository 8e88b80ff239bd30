// Logos, and icons of more than one glyph. Each entry is [width, height, SVG body, width in pixels].
import { glyph, palette as p, text } from './draw.mjs'

/**
 * `more` goes into the tag as it is, so it must consist of complete attributes, such as a stroke.
 */
const disc = (x, y, r, colour, more = '') => `<circle cx="${x}" cy="${y}" r="${r}" fill="${colour}" ${more}/>`
/**
 * The colour may also be a reference such as `url(#g)`, which is how the cards get their gradient.
 */
const tile = (w, h, r, colour, more = '') => `<rect width="${w}" height="${h}" rx="${r}" fill="${colour}" ${more}/>`

/** The brand's symbol in a square of 100: a B made of two half pizzas. */
export function symbol(stem = p.white) {
  // Draws the crust, then the cheese with a radius smaller by 4.6, so r must be larger than that.
  // Both start at x = 39, which leaves the cut side without a crust. `long` is the straight part
  // before the curve: the upper half reaches 39 + 7 + 16.5 = 62.5. Dots are placed relative to the
  // cut side and the middle height.
  const half = (y, r, long, dots) =>
    `<path d="M39 ${y - r}h${long}a${r} ${r} 0 0 1 0 ${2 * r}h-${long}z" fill="#dc8c34"/><path d="M39 ${y - r + 4.6}h${long}a${r - 4.6} ${r - 4.6} 0 0 1 0 ${2 * r - 9.2}h-${long}z" fill="#ffd267"/>` +
    dots.map(([x, dy, dot]) => disc(39 + x, y + dy, dot, p.tomato)).join('')
  // The upper half spans y from 16 to 49 and the lower one from 48 to 86, so together they match
  // the stem's height, and the lower one covers the seam. The leaf comes last because it lies over
  // the crust.
  return (
    `<rect x="21" y="16" width="14" height="70" rx="6" fill="${stem}"/>${half(32.5, 16.5, 7, [
      [8, -4.5, 3],
      [14, 4.5, 2.7],
      [4.5, 6, 2.2],
    ])}${half(67, 19, 9, [
      [7, -7, 3.1],
      [17.5, -3, 3.3],
      [12, 7.5, 3],
      [4, 5, 2],
    ])}` +
    `<path d="M58 21C58 9 69 5 82 8C81 20 70 27 58 21z" fill="${p.leaf}"/><path d="M59 20.5C65 15 70 12 76 10.6" stroke="${p.white}" stroke-width="1.4" fill="none" stroke-linecap="round" opacity=".75"/>`
  )
}

/** The brand's name, with a leaf as the dot of the i. `size` is the font size, (x, y) the start of the baseline. */
export function wordmark(x, y, size, colour) {
  // Turns offsets in units of the font size into coordinates, so the leaf grows with the text. Its
  // origin is 1.1 sizes right of the start and 0.57 above the baseline: for (54, 54) and size 58
  // that is about (117.8, 20.9).
  const at = (dx, dy) => `${x + size * (1.1 + dx)} ${y + size * (dy - 0.57)}`
  // The name is written with a dotless i, or its own dot would show beside the leaf. The leaf's
  // place fits this word in this font and weight, so a change to any of them needs new offsets.
  return `${text('Br\u0131vola', x, y, size, colour, { weight: 900, anchor: 'start' })}<path d="M${at(0, 0)}C${at(-0.02, -0.16)} ${at(0.1, -0.26)} ${at(0.27, -0.25)}C${at(0.28, -0.09)} ${at(0.17, 0.02)} ${at(0, 0)}z" fill="${p.leaf}"/>`
}

/**
 * Bodies are drawn in units of 100, and only `pixels` decides the size of the result.
 */
const square = (body, pixels = 240) => [100, 100, body, pixels]
/**
 * The glyph of 46 starts at 27, which puts its centre at 50, in the middle of both discs. The halo
 * shows as a ring 11 wide.
 */
const seal = (name, colour, halo) =>
  square(disc(50, 50, 50, halo) + disc(50, 50, 39, colour) + glyph(name, p.white, { x: 27, y: 27, size: 46 }), 300)
/**
 * A stroke lies half on each side of its line, so the frame's outer edge is at 1.6 - 1.2 = 0.4 and
 * isn't cut off. The sign inside is centred near 13 and needs the same colour as the frame, which
 * callers pass twice.
 */
const diet = (colour, inner) => [
  26,
  26,
  `<rect x="1.6" y="1.6" width="22.8" height="22.8" rx="4" fill="#fff" stroke="${colour}" stroke-width="2.4"/>${inner}`,
  104,
]
/**
 * The corner radius follows the height: 32 gives 8. The body is painted over the tile and has to
 * bring its own positions.
 */
const pill = (w, h, colour, body, px) => [w, h, tile(w, h, h / 4, colour) + body, px]
/**
 * The tip is at y = 104, so a pin doesn't fit into `square`, and its users choose a taller image.
 * In `map_center_pin` the shift and scale move the tip to 12 + 104 * 1.08, about 124.3, within the
 * shadow. Without the fallback, a missing `inner` would be written as the word "undefined".
 */
const pin = (colour, inner) =>
  `<path d="M50 4C28 4 12 20 12 42c0 26 38 62 38 62s38-36 38-62C88 20 72 4 50 4z" fill="${colour}"/>${disc(50, 42, 17, p.white)}${inner ?? ''}`
/** The name of a payment app in plain text: no foreign logo is used. */
const app = (name, colour, size = 27) =>
  square(tile(100, 100, 26, colour) + text(name, 50, 50 + size * 0.35, size, p.white))
/**
 * All cards use the same id for their gradient. That works because each becomes an SVG of its own;
 * two cards in one body would clash. `size` is chosen by hand for each name, as nothing here
 * shrinks a long one.
 */
const card = (name, from, to, size) => [
  96,
  60,
  `<defs><linearGradient id="g" x2="1" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient></defs>${tile(96, 60, 9, 'url(#g)')}<rect x="9" y="12" width="14" height="10" rx="2.5" fill="#ffe08a"/>${text(name, 48, 47, size, p.white)}`,
  192,
]
/**
 * The darker disc lies 4 lower than the bright one, so it shows only as a rim at the bottom, which
 * ends at 98 and stays inside the square. `body` is painted last, over the inner disc.
 */
const coin = body =>
  square(
    `<defs><linearGradient id="c" x1=".2" x2=".8" y2="1"><stop stop-color="#ffe27a"/><stop offset="1" stop-color="#f0a018"/></linearGradient></defs>${disc(50, 52, 46, '#c97a0c')}${disc(50, 48, 46, 'url(#c)')}${disc(50, 48, 35, '#f6b52a', 'stroke="#d98d12" stroke-width="2.5"')}${body}`,
  )

/**
 * These entries are built when the module loads, unlike functions that draw on demand. A glyph
 * name without a file therefore makes the import itself fail. The arrow functions they use must be
 * declared above, while `tesserae` and `badge` may follow because function declarations are
 * hoisted.
 */
export const marks = {
  logo: square(`${tile(100, 100, 0, p.brand)}<g transform="translate(4 0)">${symbol()}</g>`, 512),
  app_logo_round: square(disc(50, 50, 50, p.brand) + `<g transform="translate(10 7) scale(.86)">${symbol()}</g>`, 480),
  app_logo_transaprent: square(symbol(p.brand), 480),
  app_logo_light: [
    260,
    70,
    `<g transform="translate(-12 -1) scale(.7)">${symbol()}</g>${wordmark(54, 54, 58, p.white)}`,
    780,
  ],
  tessara_logo: [
    200,
    30,
    tesserae(p.brand, p.gold, p.orange) + text('tessara', 72, 22.5, 24, p.dark, { anchor: 'start', spacing: -0.4 }),
    600,
  ],
  tessara_logo_monochrome: [
    200,
    30,
    tesserae(p.grey, p.light, p.grey) + text('tessara', 72, 22.5, 24, p.grey, { anchor: 'start', spacing: -0.4 }),
    600,
  ],
  fssai_monochrome: [
    120,
    40,
    glyph('seal-check-fill', p.grey, { x: 0, y: 2, size: 36 }) + text('FSSAI', 38, 28, 25, p.grey, { anchor: 'start' }),
    360,
  ],
  powered_by_google: [160, 24, text('Powered by Google', 80, 17, 16, p.grey, { weight: 500 }), 480],
  truecaller_logo: pill(
    100,
    25,
    p.blue,
    glyph('phone-call-fill', p.white, { x: 4, y: 4.5, size: 16 }) + text('truecaller', 59, 17.3, 14.5, p.white),
    400,
  ),
  whatsapp_ic_new: pill(
    84.5,
    20,
    '#4cac54',
    glyph('whatsapp-logo-fill', p.white, { x: 3, y: 2, size: 16 }) + text('WhatsApp', 50, 14.2, 12.5, p.white),
    338,
  ),
  india_logo: [
    60,
    60,
    `<clipPath id="r"><circle cx="30" cy="30" r="30"/></clipPath><g clip-path="url(#r)"><path d="M0 0h60v20H0z" fill="#f59b3a"/><path d="M0 20h60v20H0z" fill="#fff"/><path d="M0 40h60v20H0z" fill="#138808"/></g><circle cx="30" cy="30" r="7" fill="none" stroke="#1a2f8f" stroke-width="1.8"/><path d="M30 23v14M23 30h14M25 25l10 10M35 25l-10 10" stroke="#1a2f8f" stroke-width="1"/><circle cx="30" cy="30" r="29.4" fill="none" stroke="#0002"/>`,
    120,
  ],

  veg_ic: diet('#0f8a3c', disc(13, 13, 5.6, '#0f8a3c')),
  non_veg_ic: diet('#a5301c', '<path d="M13 6.6l6.4 11.6H6.6z" fill="#a5301c"/>'),
  egg_filter: diet('#e0a012', '<ellipse cx="13" cy="13.4" rx="4.7" ry="6" fill="#e0a012"/>'),
  egg_filter_with_text_ic: [48, 26, tile(48, 26, 5, '#e0a012') + text('EGG', 24, 19, 17, p.white), 192],
  pure_veg_ic: [50, 50, disc(25, 25, 25, '#0f8a3c') + glyph('leaf-fill', p.white, { x: 10, y: 10, size: 30 }), 150],
  free_item_ic: pill(60, 32, p.green, text('FREE', 30, 22.4, 18.5, p.white, { weight: 900 }), 240),

  success_ic: seal('check-bold', p.green, p.mint),
  success_icon: seal('check-bold', p.green, p.mint),
  success_ic_large: seal('check-bold', p.green, p.mint),
  success_ic_new: seal('check-bold', p.green, p.mint),
  success_ic_new2: seal('check-bold', p.brand, p.mint),
  success_icon_appColor: seal('check-bold', p.brand, p.mint),
  warning_ic: seal('exclamation-mark-bold', p.orange, p.cream),
  ic_warning2: seal('exclamation-mark-bold', p.red, p.blush),
  payment_failure: seal('x-bold', p.red, p.blush),
  warning_triangle: [
    100,
    92,
    `<path d="M50 6L94 84H6z" fill="#fff" stroke="#fff" stroke-width="12" stroke-linejoin="round"/><path d="M50 32v25" stroke="${p.red}" stroke-width="9" stroke-linecap="round"/>${disc(50, 72, 5.4, p.red)}`,
    360,
  ],
  reservation_confirmed: seal('calendar-check-fill', p.green, p.mint),
  reservation_rejected: seal('calendar-x-fill', p.red, p.blush),
  closed_ic: square(
    `<path d="M50 8L20 36M50 8l30 28" stroke="${p.light}" stroke-width="4" fill="none"/>${disc(50, 8, 5, p.grey)}<g transform="rotate(-5 50 55)"><rect x="4" y="34" width="92" height="40" rx="9" fill="${p.red}"/><rect x="8" y="38" width="84" height="32" rx="6" fill="none" stroke="#fff" stroke-width="2"/>${text('CLOSED', 50, 61, 19.5, p.white, { weight: 900 })}</g>`,
    450,
  ),

  map_center_pin: [
    100,
    136,
    `<ellipse cx="50" cy="128" rx="18" ry="6" fill="#0004"/><g transform="translate(0 12) scale(1 1.08)">${pin(p.brand)}</g>`,
    150,
  ],
  map_pin_black_ic: [100, 110, pin(p.dark), 200],
  map_pin_ic_circular: badge('house-fill', p.brand),
  delivery_location_circular: badge('storefront-fill', p.orange),
  rider_map_pointer: badge('moped-fill', p.brand, 80),
  delivery_map_pointer: badge('moped-fill', p.brand),
  food_marker_ic: badge('pizza-fill', p.tomato),

  bv_coins_inner_ic: coin(`<g transform="translate(22 20) scale(.56)">${symbol('#8a4b08')}</g>`),
  bv_coins_ic: coin(`<g transform="translate(22 20) scale(.56)">${symbol('#8a4b08')}</g>`),
  rupee_coin_ic: coin(text('\u20b9', 50, 64, 46, '#8a4b08', { weight: 900 })),

  button_grey: [160, 48, tile(160, 48, 12, p.light), 320],
  button_re_img: [160, 48, tile(160, 48, 12, p.brand), 320],
  // A nine-patch image: the black marks at its edges say which parts may stretch.
  button_neu: [
    34,
    34,
    '<rect x="1" y="1" width="32" height="32" rx="10" fill="#f5f5f5"/><path d="M14 0h6v1h-6zM0 14h1v6H0zM14 33h6v1h-6zM33 14h1v6h-1z"/>',
    34,
  ],

  gpay_logo: app('GPay', '#3f6fb5', 34),
  phonepe_logo: app('PhonePe', '#6b4a9e', 21),
  cred_logo: app('CRED', '#2f3136', 31),
  paytm_logo: app('Paytm', '#2b84b8', 29),
  bhim_ic: app('BHIM', '#c9722a', 31),
  upi_ic: app('UPI', '#4f7d5b', 40),
  freecharge_logo_ic: app('Free', '#c95a3c', 36),
  mobikwik_ic: app('MobiK', '#3c78a8', 28),
  Visa: card('VISA', '#2f4f96', '#1d3266', 20),
  Master_Card: card('mastercard', '#45474d', '#26282c', 14),
  RuPay: card('RuPay', '#2f7f63', '#1b5341', 19),
  Maestro: card('maestro', '#4a74a8', '#2b4b76', 17),
  AmericanExpress: card('AMEX', '#3d90bd', '#246387', 20),
}

/** Images that phones show outside the app, by file name. `app.config.ts` refers to them. */
export const launch = {
  icon: square(`${tile(100, 100, 0, p.brand)}<g transform="translate(10 7) scale(.86)">${symbol()}</g>`, 1024),
  'icon-new-year': square(
    `${tile(100, 100, 0, '#14213d')}${[
      [16, 20, 0],
      [84, 74, 20],
      [80, 16, 40],
      [14, 78, 10],
    ]
      .map(([x, y, a]) =>
        Array.from(
          { length: 9 },
          (_, k) =>
            `<path d="M${x} ${y - 5}v-6" stroke="${[p.gold, p.tomato, p.leaf][k % 3]}" stroke-width="1.8" stroke-linecap="round" transform="rotate(${k * 40 + a} ${x} ${y})"/>`,
        ).join(''),
      )
      .join('')}<g transform="translate(13 10) scale(.8)">${symbol()}</g>`,
    1024,
  ),
  'icon-adaptive': square(`<g transform="translate(23 21) scale(.6)">${symbol()}</g>`, 1024), // Shown on the brand's green. Phones crop the outer third.
  'icon-notification': square(symbol(p.white).replace(/fill="#\w+"/g, 'fill="#fff"'), 96),
  splash: square(`<g transform="translate(4 0)">${symbol(p.brand)}</g>`, 600),
  favicon: square(tile(100, 100, 22, p.brand) + `<g transform="translate(4 0)">${symbol()}</g>`, 64),
}

function tesserae(a, b, c) {
  // The squares sit on a grid with steps of 11 and are 9.6 wide, so the gaps are 1.4. The lower
  // row lacks its third square. The last column ends at 67.6, just before the name that both logos
  // start at 72.
  return [
    [36, 4, a],
    [47, 4, b],
    [36, 15, c],
    [47, 15, a],
    [58, 4, c],
  ]
    .map(([x, y, f]) => `<rect x="${x}" y="${y}" width="9.6" height="9.6" rx="2" fill="${f}"/>`)
    .join('')
}
/**
 * `turn` rotates only the glyph, clockwise in degrees and about its own centre, so the discs stay
 * as they are and the sign remains in the middle.
 */
function badge(name, colour, turn = 0) {
  // The glyph of 56 starts at 22 and so is centred at 50. The white disc is 7 larger in radius
  // than the coloured one and forms a ring around it.
  return square(
    disc(50, 50, 49, '#fff') + disc(50, 50, 42, colour) + glyph(name, p.white, { x: 22, y: 22, size: 56, turn }),
    180,
  )
}
