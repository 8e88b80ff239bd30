import type { Phone, PhoneOptions } from './phone'
import type { startJourneys } from './startJourneys'

/** Tomorrow at eight, so that the slots are in the future for the browser's own clock too */
export const tomorrowEvening = () => `${new Date(Date.now() + 24 * 3600_000).toISOString().slice(0, 10)}T20:00:00+05:30`
export const lavaCake = { itemId: '2201', parentItemId: '0', itemName: 'Lava Cake', itemPrice: '109', subItems: [] }

type FilledCartOptions = Omit<PhoneOptions, 'stored'> & { outlet?: string; lines?: object[] }

/**
 * Opens the cart with some cakes for a returning customer near the outlet, in the evening. Waits for the cart, because
 * the home screen comes first and has buttons of the same names.
 */
export async function openFilledCart(
  journeys: ReturnType<typeof startJourneys>,
  orderType: 1 | 2,
  cakes = 1,
  system: PhoneOptions['phone'] = 'android',
  { outlet = '421', lines = Array.from({ length: cakes }, () => lavaCake), ...options }: FilledCartOptions = {},
): Promise<Phone> {
  const phone = await journeys.openPhone({
    phone: system,
    customer: '9876543210',
    position: { latitude: 18.529, longitude: 73.874 },
    serverTime: tomorrowEvening(),
    path: `/cart/${outlet}/${orderType}`,
    ...options,
    stored: {
      store_data: JSON.stringify({ id: outlet }),
      order_type: String(orderType),
      added_menu_items: JSON.stringify(lines),
    },
  })
  await phone.sees('Items Added')
  return phone
}
