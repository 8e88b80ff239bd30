// Images of the sandbox by file name, except single dishes: banners, tiles, stories, and tables with several dishes.
// Each entry returns [width, height, SVG body, width in pixels].
import { vegetables } from './food/vegetables.mjs'
import { glyph, image, palette as p, text } from './draw.mjs'
import { fadeDown, lay, pattern, table, thing } from './things.mjs'

/**
 * Each pair holds the two ends of a background fade, which `ground` hands to `fadeDown` as `from`
 * and `to`. Banners and stories take this green one when they name no other.
 */
const greenColours = { from: '#0a7a40', to: '#04391b' }
/**
 * Has the same two keys as the green pair, because `ground` destructures them by name.
 */
const redColours = { from: '#c2471a', to: '#7a1f0b' }
/**
 * Also read directly by the cinema reward, which builds its own background and doesn't go through
 * `ground`.
 */
const blueColours = { from: '#24507a', to: '#14213d' }

/**
 * The rectangle takes its fill from the id `f`, so the output of `fadeDown` has to stand in the
 * same SVG, and only once. Most callers pass the length of their title as `seed`, so titles of
 * equal length share a seed, while the others pass a fixed number.
 */
const ground = (w, h, { from, to }, seed = 1) =>
  `${fadeDown(from, to)}<rect width="${w}" height="${h}" fill="url(#f)"/>${pattern(w, h, '#ffffff', 0.06, seed)}`

/** Draws an offer: the text at the left, objects at the right. `places` are [thing, centre x, centre y, size, turn]. */
export async function banner(title, line, places, { w = 360, h = 170, colours = greenColours, sun } = {}) {
  // Long titles shrink so that they stay within the width. "New: Garden Pesto" has 17 characters,
  // so 360 * 0.92 / 17 gives 19.5, which is less than the 29.75 that the height of 170 allows.
  // "Two for one" has 11 and keeps the size from the height.
  const size = Math.min(h * 0.175, (w * 0.92) / title.length)
  // Works like the title's size, with its own factors. The 30 characters of "Hot from the oven to
  // your seat" give 11.5 instead of 14.96. An empty line would divide by zero, and the infinite
  // result then loses to the height's limit.
  const lineSize = Math.min(h * 0.088, (w * 0.96) / line.length)
  // `text` centres words on x by default, so the anchor has to be set for them to begin at the
  // left margin.
  const left = { weight: 900, anchor: 'start' }
  // The order of the parts is the order of painting: background, sun, objects, then the words, so
  // no object can hide the text. At a height of 170 the title's baseline is at 81.6, and a line of
  // full size follows 26.2 below it. The output is 1080 pixels wide whatever `w` is, so a wider
  // banner is drawn at a smaller scale.
  return [
    w,
    h,
    ground(w, h, colours, title.length) +
      (sun ? `<circle cx="${sun[0]}" cy="${sun[1]}" r="${sun[2]}" fill="${p.gold}"/>` : '') +
      (await lay(places)) +
      text(title, w * 0.06, h * 0.48, size, p.white, left) +
      text(line, w * 0.06, h * 0.48 + lineSize * 1.75, lineSize, '#ffe08a', { anchor: 'start' }),
    1080,
  ]
}

/** Draws a small banner, of which two fit side by side. Its text is larger in proportion. */
const smallBanner = async (title, line, dish, colours) => [
  180,
  85,
  ground(180, 85, colours, title.length) +
    (await lay([[dish, 156, 54, 84]], 3)) +
    text(title, 11, 41, 19, p.white, { weight: 900, anchor: 'start' }) +
    text(line, 11, 59, 12.5, '#ffe08a', { anchor: 'start' }),
  540,
]

/** Draws a story page in the format of a phone screen. */
const story = async (title, line, places, colours = greenColours) => [
  360,
  640,
  ground(360, 640, colours, title.length) + (await lay(places, 9)) + storyTitle(title, line),
  720,
]
/**
 * The title stays at 40 whatever its length, so a long one would run over the edges. Only the line
 * adapts: up to 23 characters it keeps 25, while the 29 characters of "Ninety seconds at 400
 * degrees" get 590 / 29, about 20.3.
 */
const storyTitle = (title, line) =>
  text(title, 180, 130, 40, p.white, { weight: 900 }) + text(line, 180, 170, Math.min(25, 590 / line.length), '#ffe08a')

/** Draws a tile that opens a section. The app shows no name for it, so the image contains it. */
const tile = async (name, dish, size = 104) => [
  120,
  120,
  `${table(120, 120, '#fff4df')}${await lay([[dish, 60, 47, size, 0]], 3)}<path d="M0 88h120v32H0z" fill="#fff"/>${text(name, 60, 109.5, 15.5, p.brand, { weight: 900 })}`,
  360,
]

/** Draws several dishes on one table, for items that consist of them. */
const dishTable = async (places, { colour = '#f3e6d2', label } = {}) => [
  240,
  240,
  table(240, 240, colour) + (await lay(places, 4)) + (label ? createLabel(label) : ''),
  480,
]
/**
 * The rounded box spans x from 56 to 184, so its middle is 120, the middle of the table of 240. A
 * corner radius of half the height makes the ends round. Its width doesn't follow the label, so
 * only short labels fit.
 */
const createLabel = label =>
  `<rect x="56" y="190" width="128" height="40" rx="20" fill="${p.brand}"/>${text(label, 120, 217.5, 22, p.white, { weight: 900 })}`

/**
 * Puts the name in front of each [x, y, size, turn], which gives the form that `lay` takes.
 * Callers must await the result before they join it to a string, or the text of a promise would
 * end up in the SVG.
 */
const coins = places =>
  lay(
    places.map(([x, y, size, turn]) => ['coin', x, y, size, turn]),
    3,
  )

/** Draws a brick oven with a fire, and a pizza in front of it. */
async function oven(w, h, { floor = 0.62, reach = 0.4 } = {}) {
  // The point (x, y) is the middle of the oven mouth on the floor line, and r is the mouth's
  // radius, from which nearly all other sizes derive. The limit by height keeps the arch low in
  // wide images: 240 by 130 gives min(240, 182) * 0.36, about 65.5.
  const [x, y, r] = [w / 2, h * floor, Math.min(w, h * 1.4) * reach]
  // Thirteen bricks stand around the arch in steps of 14.2 degrees. The seventh, k = 6, is upright
  // at the top, and the outer two lean 85.2 degrees to either side, just short of the floor.
  const bricks = Array.from({ length: 13 }, (_, k) => {
    // The three colours repeat along the arch, so neighbours always differ.
    const colour = ['#b4532c', '#a04322', '#c4633a'][k % 3]
    // Each brick is drawn above the origin, then turned about the middle of the mouth. It reaches
    // from 1.3 r down to 1.01 r, just outside the glow, and narrows from 0.23 r to 0.18 r towards
    // the centre. The minus signs are part of the text, so r must be positive.
    return `<path d="M-${r * 0.115} -${r * 1.3}h${r * 0.23}l-${r * 0.025} ${r * 0.29}h-${r * 0.18}z" fill="${colour}" transform="translate(${x} ${y}) rotate(${(k - 6) * 14.2})"/>`
  }).join('')
  // Every second row is shifted left by half a brick, which is why each row has one brick more
  // than the width needs. At a width of 240, eight bricks in a shifted row would end at 223.4 and
  // leave a gap; the ninth reaches 253.4.
  const rows = Array.from({ length: Math.ceil(h / 13) }, (_, row) =>
    Array.from(
      { length: Math.ceil(w / 30) + 1 },
      (__, k) => `<rect x="${k * 30 - (row % 2) * 15}" y="${row * 13}" width="28.4" height="11.4" rx="1.6"/>`,
    ).join(''),
  ).join('')
  // One picture serves for all three flames, in different sizes. Their lower edges lie 0.04 r to
  // 0.06 r below the floor line, and the stone is painted after them, so it covers their feet. The
  // pizza comes last and is squeezed to half its height, so that it seems to lie on the floor. The
  // ids `glow` and `stone` allow one oven per image.
  const fire = await thing('fire')
  return (
    `<defs><radialGradient id="glow" cx=".5" cy=".75" r=".8"><stop stop-color="#ffd36b"/><stop offset=".35" stop-color="#ff8a1e"/><stop offset="1" stop-color="#5a1606"/></radialGradient><linearGradient id="stone" x2="0" y2="1"><stop stop-color="#e8a35c"/><stop offset="1" stop-color="#5b3a28"/></linearGradient></defs>` +
    `<rect width="${w}" height="${h}" fill="#4a1c10"/><g fill="#6b2c19">${rows}</g>` +
    `${bricks}<path d="M${x - r} ${y}a${r} ${r} 0 0 1 ${2 * r} 0z" fill="url(#glow)"/>` +
    `${image(fire, x - r * 0.88, y - r * 0.62, r * 0.68)}${image(fire, x + r * 0.2, y - r * 0.66, r * 0.72)}${image(fire, x - r * 0.48, y - r * 0.94, r * 0.98)}` +
    `<path d="M0 ${y}h${w}v${h - y}H0z" fill="url(#stone)"/>` +
    `<g transform="translate(0 ${y + r * 0.3}) scale(1 .5)">${await lay([['margherita', x, 0, r * 1.6]], 5)}</g>`
  )
}

/**
 * Fills the whole area with the vegetables, so callers need no background of their own.
 */
const vegetableTable = async (w, h) => {
  // The picture is square, so the longer side decides its size and the rest hangs over. For 240 by
  // 130 it is 240 high and starts at y = -55, and the viewBox cuts off 55 at the top and at the
  // bottom.
  const side = Math.max(w, h)
  // The fixed seed gives all covers and stories the same arrangement, seen through different
  // cut-outs.
  const png = await vegetables({ seed: 8 }).render().png().toBuffer()
  return image(png, (w - side) / 2, (h - side) / 2, side)
}

/**
 * The entries are functions, so loading this module draws nothing and a caller pays only for the
 * images it asks for. Each returns a promise of the four values, in the order in which `draw`
 * takes them. The last one sets the scale: 360 units at 1080 pixels are three pixels per unit, and
 * the height follows from the proportions.
 */
export const feed = {
  'banner-two-for-one': () =>
    banner(
      'Two for one',
      'The cheaper one is free',
      [
        ['margherita', 352, 60, 138],
        ['olives', 276, 104, 142],
      ],
      { w: 412, h: 165, colours: redColours },
    ),
  'banner-free-delivery': () =>
    banner('Free delivery', 'On orders above \u20b9399', [['scooter', 284, 90, 128]], { sun: [284, 84, 70] }),
  'banner-coins': () =>
    banner(
      'Earn coins',
      'Back on every slice you order',
      [
        ['margherita', 316, 88, 158],
        ['coin', 236, 122, 52, -10],
        ['coin', 262, 50, 36, 14],
      ],
      { colours: blueColours },
    ),
  'banner-new': () => banner('New: Garden Pesto', 'Basil pesto, torn mozzarella', [['garden-pesto', 318, 106, 172]]),
  'banner-dine-in': () =>
    banner(
      'Book a table',
      'Hot from the oven to your seat',
      [
        ['pizza', 302, 100, 156],
        ['iced-tea', 330, 26, 62],
      ],
      { colours: blueColours },
    ),
  'banner-welcome': () =>
    banner(
      '50% off',
      'Up to \u20b9120, with WELCOME50',
      [
        ['olives', 316, 104, 160],
        ['party', 246, 52, 66],
      ],
      { colours: redColours },
    ),
  'banner-back-again': () =>
    banner(
      'We missed you',
      'Your table is where you left it',
      [
        ['margherita', 316, 104, 160],
        ['wave', 254, 42, 58],
      ],
      { colours: redColours },
    ),
  'banner-feast': () =>
    banner(
      '20% off a feast',
      'On orders above \u20b9999, with FEAST20',
      [
        ['veg', 338, 40, 118],
        ['pizza', 288, 118, 132],
        ['cola', 350, 138, 58],
      ],
      { colours: redColours },
    ),
  'banner-pizza-100': () => banner('\u20b9100 off pizzas', 'From \u20b9499, with PIZZA100', [['veg', 312, 104, 170]]),
  'offer-pizza-100': () => smallBanner('\u20b9100 off', 'Pizzas from \u20b9499', 'veg', greenColours),
  'offer-feast': () => smallBanner('20% off', 'Feasts from \u20b9999', 'pizza', redColours),
  'banner-packs': () =>
    banner('Packs', 'Pay once, save on every bite', [
      ['olives', 340, 50, 104],
      ['veg', 306, 84, 112],
      ['margherita', 262, 112, 118],
    ]),
  'banner-call': () =>
    banner('Give us a call', 'Orders by phone, day and night', [['phone', 288, 84, 100]], {
      colours: blueColours,
      sun: [288, 84, 66],
    }),
  'banner-photo-order': () =>
    banner('Order by photo', 'Send us a picture of your list', [
      ['list', 252, 78, 92, -8],
      ['camera', 302, 108, 96],
    ]),
  'banner-find-us': () =>
    banner(
      'Find our counter',
      'Food court, Tower B',
      [
        ['shop', 284, 92, 118],
        ['pin', 336, 50, 54],
      ],
      { colours: blueColours },
    ),
  'banner-after-dark': () =>
    banner(
      'After dark',
      'Hot pizza until half past two',
      [
        ['pizza', 306, 86, 138],
        ['moon', 232, 40, 50],
      ],
      { w: 360, h: 140, colours: blueColours },
    ),
  'banner-no-meat': () =>
    banner(
      'No meat, ever',
      'A kitchen for vegetables alone',
      [
        ['garden-salad', 340, 30, 84],
        ['veg', 292, 74, 112],
      ],
      { w: 360, h: 120 },
    ),

  'tile-veg': () => tile('Veg pizzas', 'farmhouse'),
  'tile-chicken': () => tile('Chicken', 'pepperoni'),
  'tile-pasta': () => tile('Pasta', 'pasta-alfredo'),
  'tile-desserts': () => tile('Desserts', 'lava-cake', 116),

  'two-medium': () => dishTable(twoPizzas(132)),
  'two-large': () => dishTable(twoPizzas(158)),
  'two-medium-named': () => dishTable(twoPizzas(132), { label: '2 Medium' }),
  'two-large-named': () => dishTable(twoPizzas(158), { label: '2 Large' }),
  'meal-veg': () =>
    dishTable([
      ['corn-and-cheese', 102, 136, 186],
      ['lime-mojito', 188, 56, 92],
    ]),
  'meal-for-one': () =>
    dishTable([
      ['paneer-tikka', 94, 102, 170],
      ['fries', 176, 178, 108],
      ['cola', 190, 58, 84],
    ]),
  'meal-for-two': () =>
    dishTable([
      ['spicy-mexican', 84, 92, 156],
      ['fries', 80, 192, 86],
      ['cheese-garlic-bread', 174, 182, 96],
      ['iced-tea', 180, 40, 68],
      ['iced-tea', 204, 106, 68],
    ]),
  'meal-family': () =>
    dishTable([
      ['farmhouse', 74, 74, 140],
      ['veggie-supreme', 158, 142, 144],
      ['mozzarella-sticks', 190, 42, 80],
      ['fries', 54, 178, 84],
      ['lava-cake', 116, 208, 56],
    ]),
  'snack-box': () =>
    dishTable(
      [
        ['potato-wedges', 70, 74, 124],
        ['cheese-garlic-bread', 176, 70, 112],
        ['mozzarella-sticks', 66, 176, 118],
        ['fries', 172, 172, 126],
      ],
      { colour: '#dfeadd' },
    ),
  // The app fades the lower part to white.
  'menu-table': async () => [
    412,
    247,
    table(412, 247, '#f0dfc4') +
      (await lay(
        [
          ['garden-salad', 398, 176, 128],
          ['veggie-supreme', 64, 84, 216],
          ['margherita', 284, 70, 186],
          ['cheese-garlic-bread', 188, 196, 120, -14],
          ['lime-mojito', 176, 34, 76],
          ['garlic-dip', 386, 56, 66],
        ],
        5,
      )),
    824,
  ],

  'cover-oven': async () => [130, 200, await oven(130, 200, { floor: 0.48, reach: 0.42 }), 390],
  'cover-garden': async () => [130, 200, await vegetableTable(130, 200), 390],
  'cover-coins': async () => [
    130,
    200,
    ground(130, 200, blueColours, 4) +
      (await coins([
        [30, 26, 24, -16],
        [104, 40, 30, 12],
        [38, 78, 44, 10],
        [88, 88, 58, -8],
        [50, 128, 66, 6],
        [108, 142, 46, 16],
      ])),
    390,
  ],
  'blog-oven': async () => [240, 130, await oven(240, 130, { floor: 0.66, reach: 0.36 }), 720],
  'blog-garden': async () => [240, 130, await vegetableTable(240, 130), 720],

  'story-oven': async () => [
    360,
    640,
    (await oven(360, 640, { floor: 0.6, reach: 0.42 })) + storyTitle('Stone baked', 'Ninety seconds at 400 degrees'),
    720,
  ],
  'story-coins': async () => [
    360,
    640,
    ground(360, 640, blueColours, 4) +
      (await coins([
        [60, 268, 70, -16],
        [296, 250, 56, 14],
        [150, 330, 104, 10],
        [286, 372, 128, -8],
        [92, 462, 150, 6],
        [246, 520, 118, 16],
      ])) +
      storyTitle('Earn coins', 'One coin is one rupee'),
    720,
  ],
  // The app shows a text over the upper part and a button over the lower part.
  'story-ground': async () => [
    360,
    640,
    `${await vegetableTable(360, 640)}<defs><linearGradient id="ends" x2="0" y2="1"><stop stop-color="#04391b"/><stop offset=".14" stop-color="#04391b" stop-opacity=".9"/><stop offset=".3" stop-color="#04391b" stop-opacity="0"/><stop offset=".8" stop-color="#04391b" stop-opacity="0"/><stop offset="1" stop-color="#04391b"/></linearGradient></defs><rect width="360" height="640" fill="url(#ends)"/>`,
    720,
  ],
  'story-garden': () => story('Garden fresh', 'Six vegetables, one pizza', [['veggie-supreme', 180, 430, 350, 15]]),
  'story-cheese': () =>
    story('Long threads', 'Mozzarella that won\u2019t let go', [['double-cheese', 180, 430, 350, 15]], blueColours),

  // Shown in a dialog over the home screen
  'nudge-packs': async () => [
    412,
    440,
    ground(412, 440, redColours, 5) +
      (await lay(
        [
          ['veg', 300, 262, 190],
          ['margherita', 112, 270, 190],
          ['olives', 206, 318, 210],
        ],
        8,
      )) +
      text('Ten pizzas, paid once', 206, 76, 36, p.white, { weight: 900 }) +
      text('Have them one by one, when you like', 206, 112, 18, '#ffe08a'),
    1080,
  ],

  // These have a transparent background, because the app shows them on its own colours.
  'packs-header': async () => [
    412,
    213,
    (await lay([
      ['olives', 384, 62, 128],
      ['veg', 344, 104, 134],
      ['margherita', 296, 142, 138],
    ])) +
      text('Pay once,', 24, 82, 28, p.white, { weight: 900, anchor: 'start' }) +
      text('eat for weeks', 24, 114, 28, p.white, { weight: 900, anchor: 'start' }) +
      text('Save on every bite', 24, 143, 16, '#ffe08a', { anchor: 'start' }),
    1080,
  ],
  'title-garden': async () => [
    360,
    221,
    (await lay([['veg', 180, 72, 140, 12]])) +
      text('From the garden', 180, 180, 38, p.brand, { weight: 900 }) +
      text('Picked, washed, baked', 180, 203, 16, p.dark),
    720,
  ],
  'whole-pizza': async () => [206, 142, await lay([['olives', 110, 68, 122]]), 618],

  'rewards-ground': async () => [
    412,
    420,
    ground(412, 420, greenColours, 3) +
      (await coins([
        [52, 104, 54, -14],
        [380, 40, 38, 12],
        [346, 102, 52, 18],
        [96, 46, 28, 10],
        [318, 36, 22, -8],
      ])),
    824,
  ],
  'reward-cinema': async () => [
    300,
    300,
    `${fadeDown(blueColours.from, blueColours.to)}<rect width="300" height="300" fill="url(#f)"/><path d="M0 0L230 300H70z" fill="#fff" opacity=".07"/><path d="M300 0L230 300H70z" fill="#fff" opacity=".05"/>` +
      (await lay([['ticket', 152, 152, 180, -12]], 6)),
    600,
  ],
  'rewards-way': async () => {
    // The layout below is made for exactly three steps, as the image's width and the two arrows
    // are fixed.
    const steps = [
      ['olives', 'Order', 'Every pizza counts'],
      ['coin', 'Earn', 'Coins for each order'],
      ['gift', 'Enjoy', 'Collect your reward'],
    ]
    // Steps are 122 apart, so their centres are 68, 190 and 312, which leaves the same 68 at both
    // sides of the 380. The picture starts 40 left of the centre because it is 80 wide.
    const step = async ([name, title, line], k) =>
      `<ellipse cx="${68 + k * 122}" cy="112" rx="34" ry="5" fill="#0b3d22" opacity=".14"/>${image(await thing(name), 28 + k * 122, 30, 80, 80)}${text(title, 68 + k * 122, 140, 19, p.brand, { weight: 900 })}${text(line, 68 + k * 122, 157, 10.5, p.dark)}`
    // The arrow's centre is 10 right of its x, so it falls at 130 and 252, about midway between
    // two steps.
    const arrow = k => glyph('caret-right-bold', p.orange, { x: 120 + k * 122, y: 62, size: 20 })
    // `Promise.all` keeps the order of the steps, whichever picture is ready first.
    return [
      380,
      180,
      `<rect width="380" height="180" fill="#fff8e6"/>${(await Promise.all(steps.map(step))).join('')}${arrow(0)}${arrow(1)}`,
      1140,
    ]
  },
}

/** Returns two pizzas, one partly covering the other. */
function twoPizzas(size) {
  // The centres are about 85 apart, less than either size in use, so the pizzas always overlap.
  // Sizes up to 168 stay inside the table of 240; at 158 the upper one reaches from 5 to 163 in
  // height.
  return [
    ['veggie-supreme', 154, 84, size],
    ['margherita', 88, 138, size],
  ]
}
