/*
 * Keeps the blog articles with their full text and derives the shorter records for cards from
 * them. A new article needs to be added only to `articles`, and its card follows in the same
 * order. The cards are derived once, when the module loads, so a later change to the list doesn't
 * reach them.
 */
import type { BlogEntry } from '../../App/records/feed'
import type { BlogDetails } from '../../App/records/legacy'

/**
 * One record serves both the card and the article's page; `articleHeads` takes these two fields
 * away again.
 */
type Article = BlogEntry & Pick<BlogDetails, 'content' | 'blockquote'>

/**
 * `slug` holds a teaser sentence here, not a part of an address as in `areas.ts`. `content` is
 * HTML, while `blockquote` is plain text.
 */
export const articles: Article[] = [
  {
    id: '56',
    header_img: 'blog-oven.webp',
    firstName: 'Meera',
    lastName: 'Joshi',
    activatedAt: '2026-11-12 10:00:00',
    title: 'Ninety seconds at 400 degrees',
    slug: 'Why a stone oven makes the rim puff and the middle stay soft.',
    content:
      '<p>A home oven reaches 250 degrees. Ours stands at 400, and its floor is a slab of stone two hands thick. The dough meets that heat all at once: the water in its rim turns to steam and lifts it before the crust can set.</p>' +
      '<h3>What happens in ninety seconds</h3>' +
      '<ul><li><b>Ten seconds:</b> the base stops being dough.</li><li><b>Forty:</b> the cheese melts, the sauce doesn’t boil yet.</li><li><b>Ninety:</b> brown spots on the rim. Out it comes.</li></ul>' +
      '<p>Ten seconds more and the middle would dry out. That is why somebody always stands in front of the oven, and never looks at a phone.</p>',
    blockquote: 'You don’t bake a pizza. You catch it.',
  },
  {
    id: '57',
    header_img: 'blog-garden.webp',
    firstName: 'Meera',
    lastName: 'Joshi',
    activatedAt: '2026-12-01 10:00:00',
    title: 'Six vegetables, one pizza',
    slug: 'Where our peppers, olives and mushrooms come from.',
    content:
      '<p>The Veggie Supreme carries six vegetables, and each of them has a road behind it. The peppers grow an hour from Pune. The mushrooms are picked on the night before you eat them.</p>' +
      '<p>Only the olives travel far: nobody here grows them well enough yet. We keep asking.</p>',
    blockquote: 'Fresh is a distance.',
  },
]

/** Articles without their text, for the cards of the home feed */
export const articleHeads: BlogEntry[] = articles.map(({ content: _text, blockquote: _quote, ...head }) => head)
