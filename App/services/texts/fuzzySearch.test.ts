/*
 * Tests the searches from the typed text to the returned records: the word search for the menu,
 * the Fuse searches with their fallbacks, and the similarity score beneath them. Several names are
 * long on purpose. The score falls with the difference in length, so the first search finds
 * nothing and the second one has to answer.
 */
import {
  fallbackContactsSearch,
  fallbackMenuSearch,
  fallbackStoreSearch,
  fallbackToppingsSearch,
  simpleFuzzySearch,
  simpleStoreSearch,
} from './fallbackSearch'
import { searchAddresses, searchContacts, searchMenuItems, searchStores, searchToppings } from './fuzzySearch'
import { similarity } from './similarity'

// The searches log to `console.debug` when they change to a fallback, which would fill the test
// output.
beforeEach(() => jest.spyOn(console, 'debug').mockImplementation())

/**
 * The order matters: records of equal rank keep it, and a test below takes the cola by its index.
 * The first item is found by its parent's name, section and tag as well as by its own name.
 */
const menu = [
  { itemName: 'Large', _parentItemName: 'Farmhouse', _sectionName: 'Veg Pizzas', custom_tags: 'Spicy' },
  { itemName: 'Margherita Pizza', custom_tags: ['mild'] },
  { itemName: 'Chicken Pepperoni', _sectionName: 'Chicken Pizzas' },
  { itemName: 'Salted Fries', _sectionName: 'Sides' },
  { itemName: 'Fiery Chicken' },
  { itemName: 'Baked Cheesecake', _sectionName: 'Desserts' },
  { itemName: 'Lava Cake', _sectionName: 'Desserts' },
  { itemName: 'Chocolate Chip Cookies', _parentItemName: null },
  { itemName: 'Cola 1.25 l', _sectionName: 'Drinks' },
  { itemName: 'Iced Tea', _sectionName: 'Drinks' },
  { itemName: 'Cold Coffee', _sectionName: 'Drinks' },
  { itemName: 'Mango Shake', _sectionName: 'Drinks' },
  { itemName: 'Snack Box', _sectionName: 'Meals & Feasts' },
  { itemName: 'Veggie Wrap', _sectionName: 'Classics' },
]
const names = (items: { itemName: string }[]) => items.map(item => item.itemName)

// "desert" shows the correction: no word starts or ends with it, but "dessert", the beginning of
// "desserts", differs by one letter of seven and scores 0.86, above the 0.6 needed. "milkshakes"
// resembles no word enough, but contains "shake". "egg" finds nothing because parts of words need
// at least four letters.
test.each([
  ['fries', ['Salted Fries']],
  ['cake', ['Baked Cheesecake', 'Lava Cake']],
  ['ice', ['Iced Tea']],
  ['coke', ['Cola 1.25 l']],
  [' Peperoni ', ['Chicken Pepperoni']],
  ['cofee', ['Cold Coffee']],
  ['margar', ['Margherita Pizza']],
  ['large farm', ['Large']],
  ['spicy', ['Large']],
  // A word without matches is ignored.
  ['french fries', ['Salted Fries']],
  ['fries & tea', ['Salted Fries', 'Iced Tea']],
  ['milkshakes', ['Mango Shake']],
  ['combo', ['Snack Box']],
  // Only if nothing else matches, the middle of a name does, but not of its section.
  ['epper', ['Chicken Pepperoni']],
  ['egg', []],
  ['lassi', []],
  // Matching names come before matching sections.
  ['pizza', ['Margherita Pizza', 'Large', 'Chicken Pepperoni']],
  ['desert', ['Baked Cheesecake', 'Lava Cake']],
  ['sushi roll', []],
])('searchMenuItems(%j) finds %j', (query, found) => {
  expect(names(searchMenuItems(menu, query))).toEqual(found)
})

test('searchMenuItems returns the list without a text, and nothing without a list', () => {
  // `toBe` checks that the same array comes back, not a copy.
  expect(searchMenuItems(menu, '  ')).toBe(menu)
  expect(searchMenuItems(menu, undefined)).toBe(menu)
  expect(searchMenuItems(null, 'pizza')).toEqual([])
})

// Both calls use the same options, so only the array itself tells the cached index of the first
// list from the one that the second list needs.
test('searchToppings searches a new list, not the cached one', () => {
  expect(names(searchToppings([{ itemName: 'Olives' }], 'olive'))).toEqual(['Olives'])
  expect(names(searchToppings([{ itemName: 'Black Olives' }], 'olive'))).toEqual(['Black Olives'])
})

test('searchStores, searchContacts and searchAddresses', () => {
  const outlets = [
    { name: 'Brivola Indiranagar', locality: 'Indiranagar', city: 'Bengaluru' },
    { name: 'Brivola Baner', locality: 'Baner', city: 'Pune' },
  ]
  expect(searchStores(outlets, 'indranagar')).toEqual([outlets[0]])
  expect(searchStores(outlets, 'pune')).toEqual([outlets[1]])
  const contacts = [{ displayName: 'Asha Rao', givenName: 'Asha' }, { displayName: 'Vikram Shah' }]
  expect(searchContacts(contacts, 'vikrm')).toEqual([contacts[1]])
  // No fallback is given for addresses, so an empty Fuse result is returned as it is.
  expect(searchAddresses([{ address: '12 MG Road', city: 'Pune' }], 'zzzz')).toEqual([])
})

// "piza" needs one more letter to become "pizza": 1 - 1/5 = 0.8. "pasta" needs three replaced: 1 -
// 3/5 = 0.4. A text that contains the other scores 0.8, whatever their lengths.
test.each([
  ['pizza', 'PIZZA', 1],
  ['farmhouse pizza', 'pizza', 0.8],
  ['piza', 'pizza', 0.8],
  ['pasta', 'pizza', 0.4],
  ['', 'pizza', 0],
  [undefined, 'pizza', 0],
])('similarity(%j, %j) returns %d', (value, query, likeness) => {
  expect(similarity(value, query)).toBeCloseTo(likeness)
})

test('simpleFuzzySearch returns the most similar item first, and fallbackMenuSearch finds parts of names', () => {
  const items = [{ itemName: 'Farmhouse', custom_tags: 'bestseller' }, { itemName: 'Garlic Bread' }, menu[8]]
  expect(names(simpleFuzzySearch(items, 'garlic bread'))[0]).toBe('Garlic Bread')
  // An equal tag scores only 0.1, below the threshold of 0.3.
  expect(simpleFuzzySearch(items, 'bestseller')).toEqual([])
  // The first search already finds this one: the name contains "1.2" and scores 0.7 * 0.8 = 0.56.
  expect(names(fallbackMenuSearch(items, '1.2'))).toEqual(['Cola 1.25 l'])
})

test('fallbackStoreSearch finds an outlet by its city', () => {
  const outlets = [
    { name: 'Sector 7  Noida  Express', locality: 'Sector 7', city: 'Noida' },
    { name: 'Baner', locality: 'Baner', city: 'Greater Noida West' },
  ]
  // The city contains the typed text, but 0.2 * 0.8 = 0.16 is too little for the first search. The
  // second ignores weights and finds it.
  expect(simpleStoreSearch([outlets[1]], 'Noida')).toEqual([])
  expect(fallbackStoreSearch([outlets[1]], 'Noida')).toEqual([outlets[1]])
  // The parentheses become spaces after trimming, so the search text is "sector 7  noida " with
  // two spaces inside and one at the end. The city is written with the same spaces.
  expect(
    fallbackStoreSearch(
      [{ name: 'x', city: 'sector 7  noida , phase 2 of the old industrial town' }],
      'Sector 7 (Noida)',
    ),
  ).toHaveLength(1)
})

test('searches for toppings and contacts accept regular expressions and plain text', () => {
  const toppings = [{ itemName: 'Sun-dried tomatoes in a long marinade of herbs a-b' }]
  expect(fallbackToppingsSearch(toppings, 'a.b')).toEqual(toppings)
  // "*new" isn't a valid pattern, but the name contains it, so the first search finds it with a
  // score of 0.8.
  expect(fallbackToppingsSearch([{ itemName: 'Cheese *new* with a very long name' }], '*new')).toHaveLength(1)
  expect(
    fallbackContactsSearch([{ displayName: 'Asha Rao of the pizza place round the corner' }], '  r.o '),
  ).toHaveLength(1)
  // "[" gets as far as the pattern, which throws. The plain search then finds no bracket in the
  // name.
  expect(fallbackContactsSearch([{ givenName: 'Asha' }], '[')).toEqual([])
})
