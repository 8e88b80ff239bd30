/*
 * Supplies the data of the payment screen: the methods with their options, the providers in
 * trouble, cashback offers, saved UPI ids and discounts for bills. The lists are tied together by
 * plain strings that nothing checks. An offer names a category and an option id, and a bank's
 * downtime names the option's `value`, such as `SAHY`. The endings of the saved UPI ids also occur
 * in `upiHandles`, and two of them, `ikwik` and `ybl`, are among the downtimes.
 */
import type { DowntimeMethod, PaymentCategory, PaymentOffer, PaymentOption } from '../../App/records/payment'

/**
 * These ids join `paymentMethods` to `paymentOffers`. In this data an option's id starts with the
 * id of its category, such as 12 in category 1 and 41 in category 4.
 */
export const WALLETS = '1'
export const NET_BANKING = '4'
export const UPI = '5'
export const CASH = '6'

/**
 * The logo's file name comes from `value`, not from `name`: Google Pay has the value `tez` and so
 * needs `tez.svg`. Changing a value therefore changes the logo too.
 */
const createOption = (value_id: string, value: string, name: string): PaymentOption => ({
  value_id,
  value,
  name,
  logo: `${value}.svg`,
})

/**
 * In the order of the payment screen. The id 1 is not used, because the app doesn't call the payment provider for it.
 */
export const paymentMethods: PaymentCategory[] = [
  {
    category: UPI,
    name: 'UPI',
    enabled: 1,
    options: [
      createOption('51', 'tez', 'Google Pay'),
      createOption('52', 'phonepe', 'PhonePe'),
      createOption('53', 'paytmmp', 'Paytm'),
      createOption('54', 'bhim', 'BHIM'),
      createOption('55', 'credpay', 'CRED'),
      createOption('56', 'mobikwik', 'Mobikwik'),
    ],
  },
  { category: '2', name: 'Debit Card', enabled: 1, options: [] },
  { category: '3', name: 'Credit Card', enabled: 1, options: [] },
  {
    category: NET_BANKING,
    name: 'Net Banking',
    enabled: 1,
    options: [
      createOption('41', 'DSBK', 'Deccan State Bank'),
      createOption('42', 'KONK', 'Konkan Bank'),
      createOption('43', 'NEEM', 'Neem Bank'),
      createOption('44', 'SAHY', 'Sahyadri Bank'),
      createOption('45', 'GODA', 'Godavari Bank'),
      createOption('46', 'COOP', 'People’s Cooperative'),
      createOption('47', 'MALB', 'Malabar Trust Bank'),
    ],
  },
  {
    category: WALLETS,
    name: 'Wallets',
    enabled: 1,
    options: [createOption('12', 'mobipurse', 'Mobipurse'), createOption('13', 'batua', 'Batua')],
  },
  { category: CASH, name: 'Cash', enabled: 1, options: [] },
]

/** For each payment method, one provider that is down and one that is only slow. */
export const downtimes: DowntimeMethod[] = [
  { payment_method: 'netbanking', payment_instrument: 'SAHY', severity: 'high' },
  { payment_method: 'netbanking', payment_instrument: 'NEEM', severity: 'low' },
  { payment_method: 'card', payment_instrument: 'Maestro', severity: 'high' },
  { payment_method: 'card', payment_instrument: 'RuPay', severity: 'low' },
  { payment_method: 'upi', payment_type: 'psp', payment_instrument: 'mobikwik', severity: 'high' },
  { payment_method: 'upi', payment_type: 'psp', payment_instrument: 'cred', severity: 'low' },
  { payment_method: 'upi', payment_type: 'vpa_handle', payment_instrument: 'ikwik', severity: 'high' },
  { payment_method: 'upi', payment_type: 'vpa_handle', payment_instrument: 'ybl', severity: 'low' },
]

/**
 * Fills the texts and the fields from the same arguments, so that they agree. Only `title` is
 * passed in ready-made, so its percentage has to be changed by hand along with `percent`. An
 * option can have several offers: an order of ₹1200 is above both minimums of option 41, where 10%
 * would be ₹120 but ends at ₹60, and 15% would be ₹180 but ends at ₹150.
 */
const coinsBack = (
  category: string,
  id: string,
  title: string,
  percent: string,
  maxCashback: string,
  minOrderValue: string,
): PaymentOffer => ({
  payment_option_category: category,
  payment_option: id,
  code: 'NO CODE NEEDED',
  title,
  tagline: `Up to ₹${maxCashback} for orders above ₹${minOrderValue}`,
  description: `${percent}% of your order, up to ₹${maxCashback}, comes back as coins. For orders above ₹${minOrderValue}.`,
  discount_type: '5',
  discount_value: percent,
  max_discount_amount: maxCashback,
  min_order_value: minOrderValue,
  valid_cond: '',
})

/** Cashback for certain payment methods. */
export const paymentOffers: PaymentOffer[] = [
  coinsBack(WALLETS, '12', '5% back in coins', '5', '40', '99'),
  coinsBack(NET_BANKING, '41', '10% back in coins', '10', '60', '299'),
  coinsBack(NET_BANKING, '41', '15% back on large orders', '15', '150', '999'),
]

/** UPI ids that customers have paid with, the latest first. */
export const savedUpiIds: Record<string, string[]> = {
  '50001': ['asha@okaxis', 'asha.k@ybl'],
  '50002': ['farhan@ikwik'],
}

/** Valid endings of UPI ids. */
export const upiHandles =
  'upi paytm okaxis okhdfcbank okicici oksbi ybl ibl axl axisb yescred freecharge ikwik dsbk konk neem'.split(' ')

/** Discounts for bills at the table. `MOV` is the minimum amount. */
export const billOffers = [
  { id: '9201', MOV: '100', discount_pct: '5', tnc: '<ul><li>For bills from ₹100.</li></ul>' },
  {
    id: '9202',
    MOV: '1000',
    discount_pct: '10',
    tnc: '<ul><li>For bills from ₹1000.</li><li>One offer each.</li></ul>',
  },
]
