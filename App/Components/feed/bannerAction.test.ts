/*
 * Pins down which action a banner's record leads to, and how a section's target is read. The
 * tables pair an input with the expected action name, so a new case is one more row.
 */
import type { BannerTarget } from '../../records/feed'
import { bannerAction, sectionTarget } from './bannerAction'
import type { BannerKind } from './bannerSizes'

/**
 * A full address, as opposed to "12" or a slug, which the rows use as a section's id or name.
 */
const link = 'https://brivola.example/offers'

// Codes count alike as numbers and as texts. Under action_type 6 the sub_action_type decides, and
// "0" or an unreadable one gives the menu. For types 1 and 2 a bannerType outranks the promo: with
// "2" the link opens despite PIZZA100.
test.each<[BannerTarget, string]>([
  [{ action_type: '6' }, 'menu'],
  [{ action_type: 6, sub_action_type: '0' }, 'menu'],
  [{ action_type: '6', sub_action_type: 'x' }, 'menu'],
  [{ action_type: '6', sub_action_type: 1, promo: 'PIZZA100' }, 'promoSheet'],
  [{ action_type: '6', sub_action_type: 1 }, 'nothing'],
  [{ action_type: '6', sub_action_type: '3' }, 'menu'],
  [{ action_type: '6', sub_action_type: '3', action_value: '12' }, 'section'],
  [{ action_type: '6', sub_action_type: '4', action_value: link }, 'link'],
  [{ action_type: '6', sub_action_type: '5' }, 'wallet'],
  [{ action_type: '6', sub_action_type: '6' }, 'referEarn'],
  [{ action_type: '6', sub_action_type: '7' }, 'packs'],
  [{ action_type: '6', sub_action_type: '8' }, 'accountMenu'],
  [{ action_type: '6', sub_action_type: '9' }, 'nothing'],
  [{ action_type: '68' }, 'packs'],
  [{ action_type: '1', bannerType: '2', action_value: link, promo: 'PIZZA100' }, 'link'],
  [{ action_type: '2', action_value: link }, 'link'],
  [{ action_type: '2', bannerType: 1, action_value: '12', promo: 'PIZZA100' }, 'nothing'],
  [{ action_type: '1', promo: 'PIZZA100', action_value: '12' }, 'promoSheet'],
  [{ action_type: '1', action_value: '12' }, 'section'],
  [{ action_type: '51', bannerType: '1', action_value: 'pizza-for-one' }, 'section'],
  [{ action_type: '3' }, 'nothing'],
  [{ action_type: '48' }, 'menu'],
  [{ action_type: '18', action_value: '02045550121' }, 'call'],
  [{ action_type: '26' }, 'referEarn'],
  [{ action_type: '44', action_value: link }, 'outsideLink'],
  [{ action_type: '64', action_value: link }, 'rewardsPage'],
  [{ action_type: '64' }, 'nothing'],
  [{}, 'nothing'],
])('bannerAction of the record %j is "%s"', (record, action) => expect(bannerAction({ record }, true)).toBe(action))

// With type 50, a missing value or a link gives the menu, but "12" gives nothing.
test.each<[BannerKind, string | undefined, string]>([
  ['video', undefined, 'menu'],
  ['lottie', link, 'menu'],
  ['video', '12', 'nothing'],
])('bannerAction of a %s banner with the action_value %s is "%s"', (type, action_value, action) =>
  expect(bannerAction({ record: { action_type: '50', action_value }, type }, true)).toBe(action),
)

test('a banner without an action opens its promo sheet, and referral does nothing if the outlet does not offer it', () => {
  // Here the promo stands beside the record, not in it.
  expect(bannerAction({ record: { action_type: '2' }, promo: 'PIZZA100' }, false)).toBe('promoSheet')
  // The table above passes true, where the same record gives "referEarn".
  expect(bannerAction({ record: { action_type: '26' } }, false)).toBe('nothing')
})

test('sectionTarget reads a number as an id, anything else as a slug', () => {
  // The id stays a text, and the unused key must be null, since toEqual tells null from undefined.
  expect(sectionTarget('12')).toEqual({ sectionId: '12', slug: null })
  expect(sectionTarget('pizza-for-one')).toEqual({ sectionId: null, slug: 'pizza-for-one' })
})
