/*
 * Feeds sample replies to `normaliseReply` and compares the results. The first table checks what
 * counts as a list, and the second the rules that depend on the field, its parent or the endpoint.
 */
import { normaliseReply } from './normaliseReply'

const cart = 'https://platform.test/client/cart'
/**
 * The copy is needed because `normaliseReply` changes records in place: otherwise `sent` would
 * change too, and a comparison with it would prove nothing.
 */
const inOrder = (answer: unknown, url = cart) => normaliseReply(url, JSON.parse(JSON.stringify(answer)))

// In the list with gaps, the entries under 1 and 7 are kept in order and the null under 3 is
// dropped.
test.each<[string, unknown, unknown]>([
  ['null', null, []],
  ['an empty text', '', []],
  ['"0"', '0', []],
  ['0', 0, []],
  ['an empty record', {}, []],
  ['a list with gaps', { 1: { id: 4 }, 3: null, 7: { id: 5 } }, [{ id: 4 }, { id: 5 }]],
  ['a list with a null entry', [null, { id: 4 }], [{ id: 4 }]],
  ['a list', [{ id: 4 }], [{ id: 4 }]],
])('normaliseReply turns %s into a list, at any depth', (_, sent, read) => {
  expect(inOrder({ suggestions: sent, rows: [{ subItems: sent }] })).toEqual({
    suggestions: read,
    rows: [{ subItems: read }],
  })
})

/**
 * A symbol equals no other value, so it can't be confused with an expected result.
 */
const same = Symbol('as it came')
// The path matters: `city: null` becomes an empty list for `client/storeSelectionAPI/5`, but would
// be removed for `client/cart`. Among the texts, the code 100 becomes '100' while `discount_value`
// stays the number 5, as it isn't a text field. In the last case the variant without an id goes,
// but its dish stays with an empty list.
test.each<[string, string, unknown, unknown]>([
  ['a missing list stays missing', 'client/cart', { rows: {} }, same],
  ['records and texts stay', 'client/cart', { rows: '', validation: {}, msg: '', city: '' }, same],
  ['any other null is missing', 'client/cart', { rows: { validation: null, code: null } }, { rows: {} }],
  [
    'names and codes are texts',
    'client/cart',
    { rows: { code: 100, promos: [{ title: 50, discount_value: 5 }], name: 0, city: false, dob: 20001224 } },
    { rows: { code: '100', promos: [{ title: '50', discount_value: 5 }], dob: '20001224' } },
  ],
  [
    'a date of zeros is none',
    'client/cart',
    { rows: { cancelledTime: '0000-00-00 00:00:00', dob: '0000-00-00' } },
    { rows: {} },
  ],
  ['a menu that is no list failed', 'feed/feed_421.json', { rows: { menu: null } }, { rows: {} }],
  ['a bill has no dishes', 'client/cart', { rows: { orderItemDetails: '' } }, { rows: {} }],
  [
    'options of a template, a mark of an item',
    'feed/feed_421.json',
    { templates: [{ template: '' }], template: '' },
    { templates: [{ template: [] }], template: '' },
  ],
  [
    'quotes and their words',
    'home_feed/feed_5_421.json',
    { feed: [{ quotes: null }, { quotes: [{ quotes: '' }] }] },
    { feed: [{ quotes: [] }, { quotes: [{ quotes: '' }] }] },
  ],
  ['cities to choose from', 'client/storeSelectionAPI/5', { city: null }, { city: [] }],
  ['the city of a place', 'client/getGeocodeAddress', { city: '' }, same],
  ["a customer's addresses", 'client/getDeliveryAddress/5/7', { rows: '' }, { rows: [] }],
  ['what the payment provider gets', 'pay/process', { json: { items: null, notes: { list: '' } } }, same],
  [
    'an answer that is a list',
    'client/getNearestStore/5',
    [null, { id: 4, variants: null }],
    [{ id: 4, variants: [] }],
  ],
  [
    'a list that is a record elsewhere',
    'client/getWalletDetails',
    { rewards: [null, { id: 4 }] },
    { rewards: [{ id: 4 }] },
  ],
  ['a text', 'client/cart', '<p>Down for repairs</p>', same],
  [
    'the words for nothing',
    'client/cart',
    { rows: { comments: 'null', riderName: ' NULL ', code: 'undefined', remarks: 'null and void' } },
    { rows: { remarks: 'null and void' } },
  ],
  [
    'sections, dishes and sizes that nothing can be done with',
    'feed/feed_421.json',
    {
      rows: {
        menu: [{ sectionName: 'Sides' }, { sectionId: 2, items: [{ id: '' }, { id: 4, variants: [{ sp: 1 }] }] }],
      },
    },
    { rows: { menu: [{ sectionId: 2, items: [{ id: 4, variants: [] }] }] } },
  ],
])('normaliseReply: %s', (_, path, sent, read) => {
  // `toStrictEqual` tells a removed field from one that is present but undefined; `toEqual` would
  // accept both.
  expect(inOrder(sent, `https://platform.test/${path}`)).toStrictEqual(read === same ? sent : read)
})
