import { Config } from '../../config/serviceUrls'
import { rewardsUrl } from './rewardsUrl'

const user = { contactMappingId: '50001', token: 'secret & more', phone: '9876543210', contactId: '70001' }
const { origin } = new URL(Config.API_URL)

test('rewardsUrl adds the customer’s data, encoded, for our own pages', () => {
  expect(rewardsUrl(`${origin}/rewards`, user)).toMatch(/\/rewards\?business_id=.*&token=secret%20%26%20more$/)
})

test.each([
  'https://elsewhere.example/rewards',
  `https://elsewhere.example/${origin}`,
  `${origin}.elsewhere.example/`,
  'javascript:alert(1)',
  'rewards',
])('rewardsUrl adds nothing for other pages: %s', url => {
  expect(rewardsUrl(url, user)).toBe(url)
})
