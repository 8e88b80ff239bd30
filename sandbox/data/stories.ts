import type { StoryPage, StoryRecord } from '../../App/records/feed'
import { picture } from '../shared/picture'

export const stories: (StoryRecord & { pages: StoryPage[] })[] = [
  {
    id: '1',
    title: 'Stone baked',
    image: picture('story-oven'),
    pages: [
      { pageType: 1, image: picture('story-oven'), tg: 'menu', cta_text: 'See the pizzas' },
      {
        pageType: 3,
        textHeader: '400 °C',
        textBody: 'Our ovens never cool down. A pizza is in and out again in ninety seconds.',
        textFooter: 'Every day, at every outlet',
        font_color: '#ffffff',
        background_color: '#8a2f0c',
        tg: 'menu',
        cta_text: 'Order one',
      },
    ],
  },
  {
    id: '2',
    title: 'Garden fresh',
    image: picture('story-garden'),
    pages: [
      { pageType: 1, image: picture('story-garden'), tg: 'menu', cta_text: 'Veg pizzas' },
      {
        pageType: 4,
        image: picture('veggie-supreme'),
        textHeader: 'Six vegetables',
        textBody: 'From black olives to red pepper.',
        font_color: '#ffffff',
        background_color: '#006630',
        tg: 'cart',
        cta_text: 'To the cart',
      },
    ],
  },
]
