import { showDialog } from '../../platform/dialogs'
import { askForReview } from '../../platform/storeReview'
import { askForAppReview } from './askForAppReview'

jest.mock('../../platform/dialogs', () => ({ showDialog: jest.fn() }))
jest.mock('../../platform/storeReview', () => ({ askForReview: jest.fn(async () => true) }))

test('askForAppReview asks once per order, with a dialog of its own if the store has none', async () => {
  await askForAppReview('7')
  await askForAppReview(7)
  expect(askForReview).toHaveBeenCalledTimes(1)
  expect(showDialog).not.toHaveBeenCalled()

  jest.mocked(askForReview).mockResolvedValue(false)
  await askForAppReview('8')
  const [title, text, buttons] = jest.mocked(showDialog).mock.calls[0]
  expect([title, text]).toEqual(['Love using Brivola Vavaz?', 'Rate us on Play Store'])
  buttons[0].onPress!()
  await new Promise(setImmediate)
  await askForAppReview('8')
  expect(showDialog).toHaveBeenCalledTimes(1)
})
