import { escapeHtml, htmlPage } from '../shared/htmlPage'
import { Content } from '../shared/replies'
import { get, type Route } from '../shared/router'

type Paragraph = [heading: string, text: string]

function createPage(path: string, title: string, ...paragraphs: Paragraph[]): Route {
  const texts = paragraphs.map(([heading, text]) => `<h2>${escapeHtml(heading)}</h2><p>${escapeHtml(text)}</p>`)
  // The app opens this page without a toolbar. Its back button covers the upper corner.
  const style = path === 'sandbox/rewards' ? 'main { padding-top: 76px; }' : ''
  const page = htmlPage(title, `<h1>${escapeHtml(title)}</h1>${texts.join('')}`, style)
  return get(path, () => new Content('text/html; charset=utf-8', page))
}

/** The pages of the brand's website that the app links to, and the website of Tessara. */
export const brandPages: Route[] = [
  createPage(
    'terms-and-conditions',
    'Terms and Conditions',
    [
      'Ordering',
      'An order is binding for both of us as soon as the outlet has accepted it. You can follow it in the app.',
    ],
    ['Prices', 'All prices are in rupees. The cart shows taxes and charges before you pay.'],
    ['Offers', 'One promo code counts for each order. Coins and promo codes cannot be used together.'],
  ),
  createPage(
    'privacy-policy',
    'Privacy Policy',
    [
      'What we keep',
      'Your phone number, your name, your addresses and what you have ordered, so that we can deliver and you can order again.',
    ],
    ['Where you are', 'Your position is used to find the nearest open outlet, and only while the app is open.'],
    ['Leaving us', 'You can delete your account in the app. Your data go with it.'],
  ),
  createPage(
    'refund-policy',
    'Refund Policy',
    [
      'When an order is rejected',
      'What you have paid goes back to where it came from within five to seven working days.',
    ],
    ['When something is wrong', 'Tell us the same day under "Raise a Concern", best with the order at hand.'],
  ),
  createPage(
    'shipping-policy',
    'Shipping Policy',
    ['Where we deliver', 'Each outlet delivers within a few kilometres. The app checks your address before you pay.'],
    [
      'How long it takes',
      'Mostly 30 to 45 minutes. The app shows the time for your address, and the rider on the map.',
    ],
  ),
  createPage(
    'sandbox/rewards',
    'Rewards of the Month',
    ['Two hundred coins', 'A lava cake, at any outlet.'],
    ['Five hundred coins', 'A medium pizza of your choice.'],
  ),
  createPage('sandbox/cinema', 'Lantern Cinemas', [
    'Two for one',
    'Enter your code when you choose your seats, from Monday to Thursday.',
  ]),
  createPage('sandbox/tessara', 'Tessara', [
    'Restaurants run on it',
    'Ordering, loyalty and dine-in for restaurant brands.',
  ]),
]
