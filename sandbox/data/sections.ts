export type SectionRow = {
  id: string
  /** Identifies the section in links, promo codes and order lines. */
  slug: string
  name: string
  /** Name of its image */
  imageName: string
  /** 3 opens the page for choosing two pizzas. */
  viewType?: number
  /** Shown above the section on its own page */
  banner?: string
}

/** In the order of the menu. */
export const sections: SectionRow[] = [
  {
    id: '11',
    slug: 'two-for-one',
    name: 'Two for One',
    imageName: 'two-medium',
    viewType: 3,
    banner: 'banner-two-for-one',
  },
  { id: '12', slug: 'meals', name: 'Meals and Feasts', imageName: 'meal-for-one', banner: 'banner-feast' },
  { id: '13', slug: 'classic-veg-pizzas', name: 'Classic Veg Pizzas', imageName: 'margherita', banner: 'banner-new' },
  { id: '14', slug: 'gourmet-veg-pizzas', name: 'Gourmet Veg Pizzas', imageName: 'paneer-tikka' },
  { id: '15', slug: 'chicken-pizzas', name: 'Chicken Pizzas', imageName: 'pepperoni' },
  { id: '16', slug: 'pizza-for-one', name: 'Pizza for One', imageName: 'corn-and-cheese' },
  { id: '17', slug: 'your-own-pizza', name: 'Your Own Pizza', imageName: 'peppy-paneer' },
  { id: '18', slug: 'sides', name: 'Breads, Sides and Dips', imageName: 'cheese-garlic-bread' },
  { id: '19', slug: 'chicken-bites', name: 'Wings and Bites', imageName: 'barbecue-wings' },
  { id: '20', slug: 'pasta-and-salad', name: 'Pasta and Salad', imageName: 'pasta-alfredo' },
  { id: '21', slug: 'drinks', name: 'Drinks', imageName: 'lime-mojito' },
  { id: '22', slug: 'desserts', name: 'Desserts', imageName: 'lava-cake' },
]
