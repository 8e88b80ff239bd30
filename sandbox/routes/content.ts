import { sameId } from '../../App/records/readers'
import { articles } from '../data/articles'
import { customerOf, findOutlet } from '../data/state'
import { isSlotFree, slotDays } from '../ordering/slots'
import { resettable } from '../shared/resettable'
import { done, refuse } from '../shared/replies'
import { get, post, type Route } from '../shared/router'

const uploads = resettable(() => ({ count: 0 }))

/** Photo orders and blog articles. */
export const contentRoutes: Route[] = [
  post('client/uploadImage/:outlet', request => {
    const outlet = findOutlet(request.params.outlet)
    const image = request.files.file
    if (!customerOf(request)) return refuse('Please sign in to send us your list.')
    if (!outlet || !image?.bytes.length) return refuse('We could not read this picture.')
    uploads.count++
    // The app shows the field "date" unchanged, so it must be readable. Therefore the app can't disable past slots.
    const days = slotDays(outlet).map(({ date, date_dis, slots }) => ({
      date: date_dis,
      slots: slots?.filter(({ id }) => isSlotFree(outlet, date, String(id))),
    }))
    const hasSlots = days.some(({ slots = [] }) => slots.length > 0)
    const fileName = `list-${uploads.count}.${image.fileName.split('.').at(-1)}`
    return done({ fileName, slotsAvailable: hasSlots ? '1' : '0', ...(hasSlots && { slotAvailable: days }) })
  }),
  get('client/createUploadedListOrder', request => {
    const { image, orderType, deliveryAddressId } = request.fields
    if (!customerOf(request) || !image) return refuse('Please send us your list once more.')
    // The slot may be missing, since not every outlet has slots.
    if (orderType === '1' && !deliveryAddressId) return refuse('Please tell us where to deliver.')
    return done({ msg: 'We have your list and will call you back with the price.' })
  }),
  get('client/getBlogDetails', ({ fields: { blogId } }) => {
    const details = articles.find(({ id }) => sameId(id, blogId))
    return details ? done({ details }) : refuse('This article is gone.')
  }),
]
