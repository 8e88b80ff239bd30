/*
 * Holds the dishes as compact tuples, grouped under the slug of their section. The menu builder
 * looks a group up by that slug, puts the section's combos before it and expands each tuple into a
 * full menu item, so the order of the rows is the order of the items. Most differences between
 * dishes sit in the optional last element, where small shared fragments such as the bestseller
 * mark are spread into `own`. The table itself is only read: the builder clones its result, so a
 * changed menu leaves these rows as they were.
 */
import type { MenuItem } from '../../App/records/menu'

/**
 * `createItem` takes the tuple apart by position, so a new or moved element has to change there
 * too. The number of prices decides the shape: several make a parent with one variant for each
 * price, a single one makes a plain item, and none makes a plain item priced '0'. Margherita with
 * [189, 359, 549] becomes parent 1301 with variants 13011, 13012 and 13013. `mrps` and `sizes` are
 * matched to `prices` by index and need the same length. `picture` has no extension, because
 * `.webp` is appended later, and an empty `rating` is allowed, as Garden Pesto shows.
 */
export type ItemRow = [
  id: string,
  name: string,
  picture: string,
  diet: 'veg' | 'non-veg' | 'egg',
  /** In rupees: one price, or one for each size. Empty if the first group of options has the prices. */
  prices: number[],
  rating: string,
  kcal: number,
  description: string,
  more?: {
    /** Former prices of the sizes, if they were higher */
    mrps?: number[]
    /** Names of the sizes, if they aren't those of a pizza */
    sizes?: string[]
    /** Ids of the option groups, if they differ from those of the section */
    groups?: number[]
    /** Stock in outlets that count it */
    quantity?: number
    /**
     * Fields that go straight into the finished item. They are spread last, so they win over
     * computed values and defaults: Strawberry Shake becomes out of stock with `out_of_stock: '1'`
     * although the default is '0'. In a dish with sizes they land on the parent, and only
     * `recommended`, `newItem` and `custom_tags` are copied to the variants. Anything else set
     * here, such as `out_of_stock`, would not reach the separate sizes.
     */
    own?: Partial<MenuItem>
  },
]

/**
 * A fragment to spread or to use directly as `own`. Many rows share this one object, so it must
 * not be changed in place. Fragments with different keys combine freely: Peppy Paneer spreads this
 * one and `spicy`, and gets `recommended: 1` together with the tag 'Spicy'. Items without it keep
 * the default 0.
 */
const bestseller: Partial<MenuItem> = { recommended: 1 }
/**
 * Sets another key than `bestseller` and the tag fragments do, so it can be spread beside them in
 * either order. Fiery Chicken uses it with `spicy` and keeps both marks.
 */
const newItem: Partial<MenuItem> = { newItem: 1 }
/**
 * All tags live in one string, so spreading two tag fragments doesn't add them up: the later one
 * replaces the earlier. A dish with two tags has to write the joined text itself, as Paneer Tikka
 * does with "Spicy,Chef's Special".
 */
const spicy: Partial<MenuItem> = { custom_tags: 'Spicy' }
/**
 * On a pizza with sizes the tag is repeated for every variant: Corn and Cheese passes 'Mild' to
 * 13041, 13042 and 13043 as well as to its parent.
 */
const mild: Partial<MenuItem> = { custom_tags: 'Mild' }
/**
 * Cheese Garlic Bread spreads this after `bestseller` and ends with `recommended: 1` and the tag
 * 'Cheesy', while `newItem` stays at its default 0.
 */
const cheesy: Partial<MenuItem> = { custom_tags: 'Cheesy' }
/**
 * Paneer Tikka repeats this text inside its own joined tag instead of taking it from here, so a
 * new wording has to be entered in both places.
 */
const special: Partial<MenuItem> = { custom_tags: "Chef's Special" }

// One item on each line is easier to read and to change.
// prettier-ignore
/** Items by the slug of their section. */
export const itemRows: Record<string, ItemRow[]> = {
  'classic-veg-pizzas': [
    ['1301', 'Margherita', 'margherita', 'veg', [189, 359, 549], '4.7', 690, 'Tomato sauce, soft mozzarella and fresh basil',
      { mrps: [229, 399, 599], own: bestseller }],
    ['1302', 'Double Cheese', 'double-cheese', 'veg', [219, 399, 599], '4.5', 810, 'Twice the mozzarella, and nothing in its way', { own: cheesy }],
    ['1303', 'Farmhouse', 'farmhouse', 'veg', [259, 459, 679], '4.6', 740, 'Capsicum, onion, tomato and mushroom', { own: bestseller }],
    ['1304', 'Corn and Cheese', 'corn-and-cheese', 'veg', [209, 389, 579], '4.3', 760, 'Sweet corn with capsicum: the one that children finish', { own: mild }],
    ['1305', 'Spicy Mexican', 'spicy-mexican', 'veg', [249, 449, 659], '4.2', 730, 'Jalapeño, red chilli, corn and onion', { own: spicy }],
    ['1306', 'Peppy Paneer', 'peppy-paneer', 'veg', [239, 429, 699], '4.6', 800, 'Paneer, sweet corn and a little chilli',
      { mrps: [269, 479, 699], own: { ...bestseller, ...spicy } }],
  ],
  'gourmet-veg-pizzas': [
    ['1401', 'Veggie Supreme', 'veggie-supreme', 'veg', [299, 529, 769], '4.4', 780, 'Six vegetables, from black olives to red pepper', { own: special }],
    ['1402', 'Paneer Tikka', 'paneer-tikka', 'veg', [309, 549, 789], '4.8', 850, 'Smoky paneer, peppers and onion on makhani sauce',
      { own: { ...bestseller, custom_tags: "Spicy,Chef's Special" } }],
    ['1403', 'Mushroom Melt', 'mushroom-melt', 'veg', [289, 509, 739], '4.1', 770, 'Mushrooms and basil on a white sauce', { own: mild }],
    ['1404', 'Garden Pesto', 'garden-pesto', 'veg', [299, 529, 769], '', 720, 'Basil pesto, tomato and torn mozzarella', { own: { ...newItem, ...special } }],
    ['1405', 'Olive Garden', 'olive-garden', 'veg', [289, 509, 739], '4.0', 710, 'Black olives, tomato and yellow pepper'],
    ['1406', 'Golden Pineapple', 'golden-pineapple', 'veg', [269, 479, 699], '3.4', 730, 'Pineapple with jalapeño and red pepper. Some say yes', { own: spicy }],
  ],
  'chicken-pizzas': [
    ['1501', 'Chicken Pepperoni', 'pepperoni', 'non-veg', [329, 579, 829], '4.7', 890, 'Chicken pepperoni from edge to edge', { own: bestseller }],
    ['1502', 'Chicken Tikka', 'chicken-tikka', 'non-veg', [319, 569, 819], '4.8', 880, 'Tikka from the grill, onion and jalapeño on makhani sauce',
      { own: { ...bestseller, ...spicy } }],
    ['1503', 'Barbecue Chicken', 'barbecue-chicken', 'non-veg', [289, 519, 769], '4.5', 870, 'Chicken, onion and capsicum on smoky barbecue sauce',
      { mrps: [319, 569, 819] }],
    ['1504', 'Chicken Sausage', 'chicken-sausage', 'non-veg', [299, 539, 779], '4.2', 860, 'Chicken sausage, olives and yellow pepper', { own: mild }],
    ['1505', 'Hawaiian Chicken', 'hawaiian', 'non-veg', [309, 549, 789], '3.9', 840, 'Chicken, pineapple and olives'],
    ['1506', 'Meat Feast', 'meat-feast', 'non-veg', [379, 659, 929], '4.6', 980, 'Pepperoni, tikka and sausage, all of them chicken', { own: special }],
    ['1507', 'Fiery Chicken', 'fiery-chicken', 'non-veg', [329, 579, 829], '4.4', 880, 'Tikka with two kinds of chilli. Keep a drink near', { own: { ...newItem, ...spicy } }],
  ],
  'pizza-for-one': [
    ['1601', 'Margherita for One', 'margherita', 'veg', [129], '4.6', 460, 'Seven inches of tomato, mozzarella and basil', { own: bestseller }],
    ['1602', 'Corn and Cheese for One', 'corn-and-cheese', 'veg', [149], '4.3', 510, 'Seven inches with sweet corn', { own: mild }],
    ['1603', 'Farmhouse for One', 'farmhouse', 'veg', [159], '4.5', 490, 'Seven inches with four vegetables', { mrps: [189] }],
    ['1604', 'Paneer Tikka for One', 'paneer-tikka', 'veg', [189], '4.7', 560, 'Seven inches with smoky paneer', { own: spicy }],
    ['1605', 'Pepperoni for One', 'pepperoni', 'non-veg', [199], '4.6', 590, 'Seven inches of chicken pepperoni', { own: bestseller }],
    ['1606', 'Chicken Tikka for One', 'chicken-tikka', 'non-veg', [199], '4.7', 580, 'Seven inches with grilled tikka', { own: spicy }],
  ],
  'your-own-pizza': [
    ['1701', 'Your Own Veg Pizza', 'veggie-supreme', 'veg', [], '4.4', 720, 'You choose size, sauce and toppings, we bake it'],
    ['1702', 'Your Own Chicken Pizza', 'chicken-sausage', 'non-veg', [], '4.5', 860, 'You choose size, sauce, toppings and chicken, we bake it', { groups: [141, 142, 143, 144] }],
  ],
  sides: [
    ['1801', 'Garlic Bread', 'garlic-bread', 'veg', [99], '4.4', 340, 'Butter, garlic and herbs, straight from the oven'],
    ['1802', 'Cheese Garlic Bread', 'cheese-garlic-bread', 'veg', [129], '4.7', 460, 'Garlic bread under molten cheese', { mrps: [149], own: { ...bestseller, ...cheesy } }],
    ['1803', 'Salted Fries', 'fries', 'veg', [89], '4.1', 380, 'Thin, crisp and salted'],
    ['1804', 'Herbed Wedges', 'potato-wedges', 'veg', [109], '4.2', 350, 'Potato wedges with oregano and pepper'],
    ['1805', 'Mozzarella Sticks', 'mozzarella-sticks', 'veg', [169], '4.5', 420, 'Six sticks that pull long threads', { own: cheesy }],
    ['1806', 'Garlic Dip', 'garlic-dip', 'veg', [30], '4.5', 120, 'Creamy, with roast garlic', { groups: [] }],
    ['1807', 'Chilli Dip', 'chilli-dip', 'veg', [30], '4.2', 70, 'Sweet first, then hot', { groups: [], own: spicy }],
  ],
  'chicken-bites': [
    ['1901', 'Chicken Wings', 'chicken-wings', 'non-veg', [199], '4.4', 430, 'Six wings, roasted and peppered'],
    ['1902', 'Barbecue Wings', 'barbecue-wings', 'non-veg', [189], '4.6', 470, 'Six wings in a smoky glaze', { mrps: [219], own: bestseller }],
    ['1903', 'Chicken Popcorn', 'chicken-popcorn', 'non-veg', [149], '4.3', 390, 'Small bites in a crisp coat', { own: spicy }],
  ],
  'pasta-and-salad': [
    ['2001', 'Pasta Arrabbiata', 'pasta-arrabbiata', 'veg', [189], '4.2', 520, 'Tomato, garlic and red chilli', { own: spicy }],
    ['2002', 'Pasta Alfredo', 'pasta-alfredo', 'veg', [209], '4.4', 640, 'Cream, cheese and black pepper', { own: mild }],
    ['2003', 'Chicken Pasta Alfredo', 'chicken-pasta-alfredo', 'non-veg', [249], '4.5', 710, 'Grilled chicken, cream, cheese and black pepper'],
    ['2004', 'Garden Salad', 'garden-salad', 'veg', [149], '3.9', 180, 'Leaves, cucumber, tomato and olives, tossed to order', { groups: [163] }],
  ],
  drinks: [
    ['2101', 'Cola', 'cola', 'veg', [45, 65], '4.0', 140, 'Served cold', { mrps: [45, 75], sizes: ['Can, 330 ml', 'Bottle, 750 ml'] }],
    ['2102', 'Orange Fizz', 'orange-fizz', 'veg', [65], '4.1', 130, 'Orange, soda and ice'],
    ['2103', 'Lime Mojito', 'lime-mojito', 'veg', [89], '4.6', 110, 'Lime, mint and soda', { groups: [171], own: bestseller }],
    ['2104', 'Iced Tea', 'iced-tea', 'veg', [79], '4.2', 90, 'Black tea with lemon and mint', { groups: [171], own: newItem }],
    ['2105', 'Cold Coffee', 'cold-coffee', 'veg', [119], '4.5', 260, 'Blended with ice cream', { groups: [171] }],
    ['2106', 'Strawberry Shake', 'strawberry-shake', 'veg', [129], '4.3', 290, 'With strawberries from the hills', { own: { out_of_stock: '1' } }],
    ['2107', 'Cappuccino', 'cappuccino', 'veg', [99], '4.0', 110, 'Freshly ground, with a cap of foam', { own: newItem }],
  ],
  desserts: [
    ['2201', 'Lava Cake', 'lava-cake', 'veg', [109], '4.8', 350, 'Warm chocolate cake with a molten heart', { quantity: 24, own: bestseller }],
    ['2202', 'Walnut Brownie', 'brownie', 'egg', [99], '4.5', 380, 'Dark, dense and full of walnuts', { quantity: 12 }],
    ['2203', 'Chocolate Chip Cookies', 'cookies', 'egg', [79], '4.2', 310, 'Three, baked this morning', { quantity: 9 }],
    ['2204', 'Baked Cheesecake', 'cheesecake', 'egg', [149], '4.4', 410, 'On a biscuit base', { mrps: [179], quantity: 3 }],
    ['2205', 'Vanilla Ice Cream', 'ice-cream', 'veg', [69], '4.1', 210, 'Two scoops', { quantity: 30 }],
    ['2206', 'Glazed Doughnuts', 'doughnuts', 'veg', [119], '4.0', 390, 'Two, under sugar glaze', { quantity: 0, own: newItem }],
  ],
}
