/*
 * Pins down the exact URLs that the endpoint builders return, first for `cleanApiUrl` alone and
 * then for builders that rely on it. The expected texts hold for a configuration with the brand id
 * 5 and the sandbox address below. The order of the query counts too, since whole strings are
 * compared.
 */
import {
  GET_BLOG_DETAILS_API,
  GET_FEED_PERSONAL_DATA_API,
  GET_MENU_API,
  GET_NEAREST_STORE_API,
  GET_PAYMENT_PROCESS_API,
  GET_STORIES_API,
  GET_UPDATE_SHARE_COUNT_API,
  GET_VERIFY_TABLE_API,
  INSERT_SDK_ERROR_API,
} from './ApiUrls'
import { cleanApiUrl } from './cleanApiUrl'

// Only the end of the path and the end of the query are cleaned, each by itself. In
// "a/undefined/?x=1" the slash goes first, then "/undefined", and the query is put back: "a?x=1".
// One slash is removed at most, "null" stays, and an empty value such as "x=" isn't a missing one.
test.each([
  ['a/b/undefined/undefined', 'a/b'],
  ['a/undefined/b', 'a/undefined/b'],
  ['a/b/', 'a/b'],
  ['a/b//', 'a/b/'],
  ['a/b/?x=1', 'a/b?x=1'],
  ['a/undefined/?x=1', 'a?x=1'],
  ['a/null', 'a/null'],
  ['a?x=1&y=undefined&z=undefined', 'a?x=1'],
  ['a?x=undefined&y=2', 'a?x=undefined&y=2'],
  ['a?x=undefined', 'a'],
  ['a?x=', 'a?x='],
  ['', ''],
])('cleanApiUrl turns "%s" into "%s"', (address, clean) => expect(cleanApiUrl(address)).toBe(clean))

const api = 'http://sandbox.test/'
// An omitted contact and phone vanish from the path of the personal feed although a query follows.
// For a table, the empty `tableId` is left out, while empty coordinates are sent as "lat=&long=".
test.each([
  [GET_STORIES_API(4), 'client/getStories?parentBusinessId=5&businessId=4'],
  [GET_STORIES_API(4, 7, 't'), 'client/getStories?parentBusinessId=5&businessId=4&contactMappingId=7&token=t'],
  [GET_FEED_PERSONAL_DATA_API(undefined, undefined, 4), 'client/getFeedPersonalData/5/4?version_code=2'],
  [GET_NEAREST_STORE_API('12.9', '77.6', ''), 'client/getNearestStore/5/12.9/77.6/3/1/30/0'],
  [GET_NEAREST_STORE_API('0', '0', '98', 'city', 'Pune'), 'client/getNearestStore/5/0/0/3/1/30/98/Pune'],
  [GET_BLOG_DETAILS_API(), 'client/getBlogDetails?parentBusinessId=5&blogId=56'],
  [
    GET_VERIFY_TABLE_API(4, '', '', '', 'T1'),
    'client/verifyTableList?parentBusinessId=5&businessId=4&lat=&long=&tableName=T1',
  ],
  [
    GET_PAYMENT_PROCESS_API(1, 2, 98, 3, 4, 't', 7, 8, 9, 1),
    'pay/process?payment_category=1&payment_option=2&mobileNo=98&parentBusinessId=5&userId=3&businessId=4' +
      '&contactMappingId=7&token=t&orderId=8&deliveryAddressId=9&orderType=1&pg=&comments=',
  ],
  [
    INSERT_SDK_ERROR_API(8, 'razorpay', 'a & b #1', 'acc', 4),
    'pay/insertSDKError?orderId=8&parentBusinessId=5&pg=razorpay&error=a%20%26%20b%20%231&account_id=acc&businessId=4&mode=',
  ],
  [GET_UPDATE_SHARE_COUNT_API(undefined), 'post/updateWpCount/undefined'],
])('the builder returns %s', (address, expected) => expect(address).toBe(api + expected))

// An empty, a missing and the "v1" version share one folder; only "v2" has its own, with "veg"
// below it.
test.each([
  ['', false, 'feed/feed_4.json'],
  [undefined, true, 'feed/veg/feed_4.json'],
  ['v1', false, 'feed/feed_4.json'],
  ['v2', true, 'feed/v2/veg/feed_4.json'],
])('the menu of feed version "%s" (vegetarian: %s) has the URL %s', (version, vegOnly, file) => {
  // The value of `v` isn't fixed, so only its form is checked: thirteen digits that end the URL.
  expect(GET_MENU_API(version, 4, vegOnly)).toMatch(new RegExp(`^${api}${file}\\?v=\\d{13}$`))
})

// `ask` accepts an undefined address, so this result can be passed on to it.
test('an unknown feed version has no URL', () => expect(GET_MENU_API('v3', 4)).toBeUndefined())
