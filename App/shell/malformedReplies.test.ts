import type { CartResponse } from '../records/cart'
import type { MenuFeedResponse } from '../records/menu'
import type { StoreSelectionReply } from '../records/outlet'
import type { PaymentOptionsResponse } from '../records/payment'
import { isBlocked } from '../screens/cart/lines/cartLineView'
import { hasSlot, slotsOfDay } from '../screens/cart/orderType/slotRules'
import { popularItems } from '../screens/menu/tab/menuTabRows'
import { orderFacts } from '../screens/orders/orderBill'
import { buildCityGroups } from '../screens/outlets/cityGroups'
import { markBankDowntime, markSavedUpiDowntime, offeredUpiApps } from '../screens/payments/paymentOptions'
import { API_CALL_TYPE } from '../services/api/ApiUrls'
import { makeApiCall } from '../services/api/makeApiCall'
import { deliveryTimeText } from '../services/cart/deliveryRules'
import { getTemplateWithSectionsV2 } from '../services/menu/choiceBuilders'
import { manipulateMenuData } from '../services/menu/menuRows'

const mockSend = jest.fn()
jest.mock('../platform/sendRequest', () => ({ sendRequest: () => mockSend() }))

/** What each screen does first with a reply, in which `list` replaces each list */
const readers: [path: string, buildReply: (list: unknown) => object, read: (reply: never) => unknown][] = [
  [
    'client/cart',
    list => ({ rows: { orderItemDetails: [{ itemId: '1', subItems: list }], suggestions: list } }),
    ({ rows }: CartResponse) => rows!.orderItemDetails!.map(line => isBlocked(line, 1)),
  ],
  [
    'client/cart',
    list => ({
      rows: {
        orderDetails: [
          { orderType: 1, deliveryDistance: '2', dynamic_delivery_rules: list, slotsDetails: list, slotId: '7' },
          { slotId: '7', slotDate: '2026-03-09', slotsDetails: [{ date: '2026-03-09', slots: list }] },
        ],
      },
    }),
    ({ rows }: CartResponse) =>
      rows!.orderDetails!.map(order => [
        deliveryTimeText(order, null),
        hasSlot(order),
        orderFacts(order),
        order.slotsDetails!.map(day => slotsOfDay(day)),
      ]),
  ],
  [
    'feed/feed_421.json',
    list => ({
      rows: {
        menu: [
          { sectionId: '1', items: list },
          { sectionId: '2', items: [{ id: '4', sp: '1', variantsAvailable: 1, variants: list, templates: list }] },
        ],
        popular: list,
        templates: list,
      },
    }),
    (reply: MenuFeedResponse) => [
      manipulateMenuData(reply.rows!.menu!),
      popularItems(reply, {} as never),
      getTemplateWithSectionsV2(reply.rows!.menu![1].items![0], reply.rows!.templates!),
    ],
  ],
  [
    'pay/initiate/2.0/json',
    list => ({
      payment_options: [
        { category: '4', options: list },
        { category: '5', options: list },
      ],
      user_po: list,
      downtime: { methods: list },
    }),
    ({ payment_options, user_po, downtime }: PaymentOptionsResponse) => [
      markBankDowntime(payment_options!, downtime!.methods!),
      markSavedUpiDowntime(user_po!, downtime!.methods!),
      offeredUpiApps(payment_options!, downtime!.methods!),
    ],
  ],
  [
    'client/storeSelectionAPI/5',
    list => ({ city: list, address_list: list }),
    ({ city, address_list }: StoreSelectionReply) => [buildCityGroups(city!), address_list!.length],
  ],
]

describe.each(readers)('a reply from %s', (path, buildReply, read) => {
  const readWith = async (list: unknown) => {
    mockSend.mockResolvedValueOnce({ status: 200, text: JSON.stringify(buildReply(list)) })
    let result: unknown
    const fail = (error: Error) => {
      throw error
    }
    await makeApiCall(
      API_CALL_TYPE.GET_CALL,
      `http://sandbox.test/${path}`,
      reply => (result = read(reply as never)),
      fail,
    )
    return result
  }
  test.each([null, '', '0', {}, [null]])('reads alike with %j in place of an empty list', async form => {
    expect(await readWith(form)).toEqual(await readWith([]))
  })
})
