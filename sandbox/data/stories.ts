/*
 * Sample stories for the sandbox, written out as plain data. Each story has a cover and an ordered
 * list of pages, and the pageType of a page goes with the fields it fills: a picture, a film, text
 * on a colour, or one of the first two with a header.
 */
import type { StoryPage, StoryRecord } from '../../App/records/feed'
import { imageUrl } from '../shared/imageUrl'
import { ORIGIN_PLACEHOLDER } from '../shared/replies'

/**
 * Built once on import, so it holds the placeholder instead of a real origin. Stories 1 and 3 both
 * show this film.
 */
const ovenVideo = `${ORIGIN_PLACEHOLDER}/uploads/5/film-oven.mp4`

/**
 * The added type makes pages required here. Wherever a page has tg, it has cta_text as well.
 */
export const stories: (StoryRecord & { pages: StoryPage[] })[] = [
  {
    id: '1',
    title: 'A look into the oven',
    image: imageUrl('cover-oven'),
    pages: [
      { pageType: 1, image: imageUrl('story-oven'), background_color: '#5b3a28' },
      { pageType: 2, video: ovenVideo, background_color: '#1c0a04' },
      {
        pageType: 3,
        textHeader: '400 °C',
        textBody: 'Our ovens never cool down. A pizza is in and out again in ninety seconds.',
        font_color: '#ffe08a',
        background_color: '#8a2f0c',
        tg: 'menu',
        cta_text: 'Order one',
      },
    ],
  },
  {
    id: '2',
    title: 'What goes on top',
    image: imageUrl('cover-garden'),
    pages: [
      {
        pageType: 1,
        image: imageUrl('story-garden'),
        background_color: '#04391b',
        tg: 'menu',
        cta_text: 'See the menu',
      },
      {
        pageType: 4,
        image: imageUrl('story-ground'),
        textHeader: 'Peppers, olives, mushrooms, onions and tomatoes: cut every morning, never frozen.',
        background_color: '#04391b',
        tg: 'cart',
        cta_text: 'To the cart',
      },
    ],
  },
  {
    id: '3',
    title: 'How coins work',
    image: imageUrl('cover-coins'),
    pages: [
      { pageType: 1, image: imageUrl('story-coins'), background_color: '#14213d' },
      { pageType: 5, video: ovenVideo, textHeader: 'Each order earns coins', background_color: '#1c0a04' },
      {
        pageType: 3,
        textHeader: 'A coin is a rupee',
        textBody: 'Pay the next pizza with what the last one brought you.',
        font_color: '#333333',
        background_color: '#ffe08a',
        tg: 'wallet',
        cta_text: 'My coins',
      },
    ],
  },
]
