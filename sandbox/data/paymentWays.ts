import type { DowntimeMethod, PaymentCategory, PaymentOffer, PaymentOption } from '../../App/records/payment'

export const WALLETS = '1'
export const NET_BANKING = '4'
export const CASH = '6'

const option = (value_id: string, value: string, name: string): PaymentOption => ({
  value_id,
  value,
  name,
  logo: `${value}.svg`,
})

/** In the order of the payment screen. No option has the id 1, for which the app would not ask the provider. */
export const paymentWays: PaymentCategory[] = [
  {
    category: '5',
    name: 'UPI',
    enabled: 1,
    options: [
      option('51', 'tez', 'Google Pay'),
      option('52', 'phonepe', 'PhonePe'),
      option('53', 'paytmmp', 'Paytm'),
      option('54', 'bhim', 'BHIM'),
      option('55', 'credpay', 'CRED'),
      option('56', 'mobikwik', 'Mobikwik'),
    ],
  },
  { category: '2', name: 'Debit Card', enabled: 1, options: [] },
  { category: '3', name: 'Credit Card', enabled: 1, options: [] },
  {
    category: NET_BANKING,
    name: 'Net Banking',
    enabled: 1,
    options: [
      option('41', 'DSBK', 'Deccan State Bank'),
      option('42', 'KONK', 'Konkan Bank'),
      option('43', 'NEEM', 'Neem Bank'),
      option('44', 'SAHY', 'Sahyadri Bank'),
      option('45', 'GODA', 'Godavari Bank'),
      option('46', 'COOP', 'People’s Cooperative'),
      option('47', 'MALB', 'Malabar Trust Bank'),
    ],
  },
  {
    category: WALLETS,
    name: 'Wallets',
    enabled: 1,
    options: [option('12', 'mobipurse', 'Mobipurse'), option('13', 'batua', 'Batua')],
  },
  { category: CASH, name: 'Cash', enabled: 1, options: [] },
]

/** Who has trouble today: in each way of paying one that is down, and one that is only slow. */
export const troubles: DowntimeMethod[] = [
  { payment_method: 'netbanking', payment_instrument: 'SAHY', severity: 'high' },
  { payment_method: 'netbanking', payment_instrument: 'NEEM', severity: 'low' },
  { payment_method: 'card', payment_instrument: 'Maestro', severity: 'high' },
  { payment_method: 'card', payment_instrument: 'RuPay', severity: 'low' },
  { payment_method: 'upi', payment_type: 'psp', payment_instrument: 'mobikwik', severity: 'high' },
  { payment_method: 'upi', payment_type: 'psp', payment_instrument: 'cred', severity: 'low' },
  { payment_method: 'upi', payment_type: 'vpa_handle', payment_instrument: 'ikwik', severity: 'high' },
  { payment_method: 'upi', payment_type: 'vpa_handle', payment_instrument: 'ybl', severity: 'low' },
]

const coinsBack = (way: string, id: string, title: string, per: string, most: string, from: string): PaymentOffer => ({
  payment_option_category: way,
  payment_option: id,
  code: 'NO CODE NEEDED',
  title,
  tagline: `Up to ₹${most} for orders above ₹${from}`,
  description: `${per}% of your order, up to ₹${most}, comes back as coins. For orders above ₹${from}.`,
  discount_type: '5',
  discount_value: per,
  max_discount_amount: most,
  min_order_value: from,
  valid_cond: '',
})

/** Each for one way of paying */
export const paymentOffers: PaymentOffer[] = [
  coinsBack(WALLETS, '12', '5% back in coins', '5', '40', '99'),
  coinsBack(NET_BANKING, '41', '10% back in coins', '10', '60', '299'),
  coinsBack(NET_BANKING, '41', '15% back on large orders', '15', '150', '999'),
]

/** The UPI ids that customers have paid with, the last one first */
export const savedUpiIds: Record<string, string[]> = {
  '50001': ['asha@okaxis', 'asha.k@ybl'],
  '50002': ['farhan@ikwik'],
}

/** What comes after the "@" of a UPI id that exists */
export const upiHandles =
  'upi paytm okaxis okhdfcbank okicici oksbi ybl ibl axl axisb yescred freecharge ikwik dsbk konk neem'.split(' ')

/** Offers for a bill at the table, with the least amount that each asks for */
export const billOffers = [
  { id: '9201', MOV: '100', discount_pct: '5', tnc: '<ul><li>For bills from ₹100.</li></ul>' },
  {
    id: '9202',
    MOV: '1000',
    discount_pct: '10',
    tnc: '<ul><li>For bills from ₹1000.</li><li>One offer each.</li></ul>',
  },
]
