import { promos } from '../data/promos'
import { promoEffect, promoRefusal } from './promoRules'

const promoOf = (code: string) => promos.find(promo => promo.code === code)!
const nothing = { discount: 0, cashback: 0, freeItem: false, deliveryOff: 0 }

test.each([
  ['WELCOME50', 200, { discount: 100 }],
  ['WELCOME50', 900, { discount: 120 }],
  ['FEAST20', 1000, { discount: 200 }],
  ['PIZZA100', 500, { discount: 100 }],
  ['WINGS40', 350, { discount: 40 }],
  ['MEAL75', 600, { discount: 75 }],
  ['COINBACK', 300, { cashback: 30 }],
  ['PARTY15', 2000, { cashback: 200 }],
  ['SWEETEND', 700, { freeItem: true }],
  ['RIDEFREE', 200, { deliveryOff: 25 }],
])('promoEffect: %s on ₹%i', (code, amount, effect) => {
  expect(promoEffect(promoOf(code), amount, 25)).toEqual({ ...nothing, ...effect })
})

test.each([
  ['PIZZA100', 'classic-veg-pizzas', 499, 25, undefined],
  ['PIZZA100', 'classic-veg-pizzas', 498.5, 25, 'Add dishes worth ₹1 more'],
  ['PIZZA100', 'desserts', 800, 25, 'for other dishes'],
  ['RIDEFREE', 'desserts', 300, 25, undefined],
  ['RIDEFREE', 'desserts', 500, 0, 'has none to pay'],
])(
  'promoRefusal: %s with an item of %s for ₹%d and delivery for ₹%i',
  (code, sectionsSlug, amount, charge, refusal) => {
    const actual = promoRefusal(promoOf(code), [{ sectionsSlug }], amount, charge)
    if (refusal) expect(actual).toContain(refusal)
    else expect(actual).toBeUndefined()
  },
)
