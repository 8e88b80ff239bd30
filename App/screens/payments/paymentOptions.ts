import type { DowntimeMethod, PaymentCategory, PaymentOffer, SavedUpiId } from '../../records/payment'
import { type Loose, sameId } from '../../records/readers'
import { type UpiApp, VALID_UPI_APPS } from '../../services/payments/upiApps'

/** The server's payment categories */
export const CATEGORY = { WALLET: '1', DEBIT: '2', CREDIT: '3', NET_BANKING: '4', UPI: '5', CASH: '6' } as const

type Downtime = { severity?: string; message?: string }
export type InstalledUpiApp = UpiApp & Downtime

export const isDown = ({ severity }: Downtime) => severity === 'high'

const downtimeOf = (method?: DowntimeMethod): Downtime =>
  method ? { severity: method.severity, message: method.message } : {}

const severityRank = ({ severity }: Downtime) => (severity ? (severity === 'high' ? 2 : 1) : 0)

/** Sorts the entries that are slow or down to the end. */
const sortByDowntime = <Entry extends Downtime>(entries: Entry[], nameOf: (entry: Entry) => string): Entry[] =>
  [...entries].sort((a, b) => severityRank(a) - severityRank(b) || nameOf(a).localeCompare(nameOf(b)))

/** Adds the known downtimes to the banks and cards. */
export function markBankDowntime(categories: PaymentCategory[], methods: DowntimeMethod[]): PaymentCategory[] {
  const cards = methods.filter(({ payment_method }) => payment_method === 'card')
  const banks = methods.filter(({ payment_method }) => payment_method === 'netbanking')
  return categories.map(category => {
    if (sameId(category.category, CATEGORY.NET_BANKING))
      return {
        ...category,
        options: category.options?.map(option => ({
          ...option,
          ...downtimeOf(banks.find(({ payment_instrument }) => payment_instrument === option.value)),
        })),
      }
    const isCard = sameId(category.category, CATEGORY.DEBIT) || sameId(category.category, CATEGORY.CREDIT)
    return isCard && cards.length ? { ...category, downtime_cards: cards } : category
  })
}

export function markSavedUpiDowntime(ids: SavedUpiId[], methods: DowntimeMethod[]): SavedUpiId[] {
  const handles = methods.filter(method => method.payment_method === 'upi' && method.payment_type === 'vpa_handle')
  const marked = ids.map(id => {
    const handle = id.val?.split('@').at(-1)
    return { ...id, ...downtimeOf(handles.find(({ payment_instrument }) => payment_instrument === handle)) }
  })
  return sortByDowntime(marked, ({ val = '' }) => val)
}

/** Returns the UPI apps that the server accepts, whether they are installed or not. */
export function offeredUpiApps(categories: PaymentCategory[], methods: DowntimeMethod[]): InstalledUpiApp[] {
  const upi = categories.find(({ category }) => sameId(category, CATEGORY.UPI))
  const offered = VALID_UPI_APPS.filter(({ scheme }) => !upi || upi.options?.some(({ value }) => value === scheme))
  const apps = methods.filter(method => method.payment_method === 'upi' && method.payment_type === 'psp')
  const marked = offered.map(app => {
    const names = app.razorpayScheme === 'google_pay' ? ['google_pay', 'googlepay'] : [app.razorpayScheme]
    return { ...app, ...downtimeOf(apps.find(({ payment_instrument = '' }) => names.includes(payment_instrument))) }
  })
  return sortByDowntime(marked, ({ name }) => name)
}

type OfferLabel = { text: string; offers: PaymentOffer[] }

/** Returns the label of an option's offers: the title of a single one, the count of several. */
export function offerLabelFor(offers: PaymentOffer[], category: Loose, option: Loose): OfferLabel | undefined {
  const own = offers.filter(
    offer => sameId(offer.payment_option_category, category) && sameId(offer.payment_option, option),
  )
  if (!own.length) return undefined
  return { text: own.length > 1 ? `${own.length} Offers` : (own[0].title ?? ''), offers: own }
}

/** Explains that an option is slow or down; empty if it works. */
export function downtimeText(
  { severity, message }: Downtime,
  kind: 'bank' | 'upi app' | 'payment app',
  name = '',
): string {
  if (!severity) return ''
  if (message) return message
  if (severity !== 'high') return `Transaction Facing low Success rates. It is recommended to ${advice[kind]}`
  if (kind === 'bank') return 'Bank server not responding'
  return kind === 'upi app' ? `${name} servers are facing downtime` : 'Servers are facing downtime'
}
const advice = { bank: 'try another bank', 'upi app': 'use another upi app', 'payment app': 'use another payment app' }
