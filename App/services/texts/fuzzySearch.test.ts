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

beforeEach(() => jest.spyOn(console, 'debug').mockImplementation())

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
]
const names = (items: { itemName: string }[]) => items.map(item => item.itemName)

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
  // A word that fits nothing doesn't hide what fits the others.
  ['french fries', ['Salted Fries']],
  // Names come before sections.
  ['pizza', ['Margherita Pizza', 'Large', 'Chicken Pepperoni']],
  ['desert', ['Baked Cheesecake', 'Lava Cake']],
  ['sushi roll', []],
])('the menu search for "%s" finds %j', (query, found) => {
  expect(names(searchMenuItems(menu, query))).toEqual(found)
})

test('without a text the list stays as it is, and without a list nothing is found', () => {
  expect(searchMenuItems(menu, '  ')).toBe(menu)
  expect(searchMenuItems(menu, undefined)).toBe(menu)
  expect(searchMenuItems(null, 'pizza')).toEqual([])
})

test('a new list is searched anew', () => {
  expect(names(searchToppings([{ itemName: 'Olives' }], 'olive'))).toEqual(['Olives'])
  expect(names(searchToppings([{ itemName: 'Black Olives' }], 'olive'))).toEqual(['Black Olives'])
})

test('outlets, contacts and addresses', () => {
  const outlets = [
    { name: 'Brivola Indiranagar', locality: 'Indiranagar', city: 'Bengaluru' },
    { name: 'Brivola Baner', locality: 'Baner', city: 'Pune' },
  ]
  expect(searchStores(outlets, 'indranagar')).toEqual([outlets[0]])
  expect(searchStores(outlets, 'pune')).toEqual([outlets[1]])
  const contacts = [{ displayName: 'Asha Rao', givenName: 'Asha' }, { displayName: 'Vikram Shah' }]
  expect(searchContacts(contacts, 'vikrm')).toEqual([contacts[1]])
  expect(searchAddresses([{ address: '12 MG Road', city: 'Pune' }], 'zzzz')).toEqual([])
})

test.each([
  ['pizza', 'PIZZA', 1],
  ['farmhouse pizza', 'pizza', 0.8],
  ['piza', 'pizza', 0.8],
  ['pasta', 'pizza', 0.4],
  ['', 'pizza', 0],
  [undefined, 'pizza', 0],
])('%j and %j are alike by %d', (value, query, likeness) => {
  expect(similarity(value, query)).toBeCloseTo(likeness)
})

test('the simple search ranks by the best text and drops what is too far', () => {
  const items = [{ itemName: 'Farmhouse', custom_tags: 'bestseller' }, { itemName: 'Garlic Bread' }, menu[8]]
  expect(names(simpleFuzzySearch(items, 'garlic bread'))[0]).toBe('Garlic Bread')
  expect(simpleFuzzySearch(items, 'bestseller')).toEqual([])
  expect(names(fallbackMenuSearch(items, '1.2'))).toEqual(['Cola 1.25 l'])
})

test('an outlet of a city is found by the plain text only', () => {
  const outlets = [
    { name: 'Sector 7  Noida  Express', locality: 'Sector 7', city: 'Noida' },
    { name: 'Baner', locality: 'Baner', city: 'Greater Noida West' },
  ]
  expect(simpleStoreSearch([outlets[1]], 'Noida')).toEqual([])
  expect(fallbackStoreSearch([outlets[1]], 'Noida')).toEqual([outlets[1]])
  expect(
    fallbackStoreSearch(
      [{ name: 'x', city: 'sector 7  noida , phase 2 of the old industrial town' }],
      'Sector 7 (Noida)',
    ),
  ).toHaveLength(1)
})

test('topping and contact searches take the text for a pattern while it is one', () => {
  const toppings = [{ itemName: 'Sun-dried tomatoes in a long marinade of herbs a-b' }]
  expect(fallbackToppingsSearch(toppings, 'a.b')).toEqual(toppings)
  expect(fallbackToppingsSearch([{ itemName: 'Cheese *new* with a very long name' }], '*new')).toHaveLength(1)
  expect(
    fallbackContactsSearch([{ displayName: 'Asha Rao of the pizza place round the corner' }], '  r.o '),
  ).toHaveLength(1)
  expect(fallbackContactsSearch([{ givenName: 'Asha' }], '[')).toEqual([])
})
