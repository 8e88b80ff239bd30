import { UPDATE_CURRENT_STORE, UPDATE_IS_LOGGED_IN, UPDATE_USER_DATA } from '../../core/AppActionTypes'
import { dispatchAction, resetAppState } from '../../core/AppContext'
import type { AppAction } from '../../core/AppReducer'
import { newestOnly, createQueue, stillCurrent } from './replyGuards'

test('newestOnly drops a reply that arrives after that of a later request', () => {
  const newestSearch = newestOnly()
  const isFirstNewest = newestSearch()
  const isSecondNewest = newestSearch()
  newestOnly()() // A request of another kind doesn't count.
  expect([isSecondNewest(), isFirstNewest()]).toEqual([true, false])
})

const outlet = (id: string | number): AppAction => ({ type: UPDATE_CURRENT_STORE, currentStoreData: { id } })
const customer = (contactMappingId?: string): AppAction => ({
  type: UPDATE_USER_DATA,
  userData: contactMappingId ? { contactMappingId } : null,
})
const signedIn = (isLoggedIn: boolean): AppAction => ({ type: UPDATE_IS_LOGGED_IN, isLoggedIn })

test.each<[string, AppAction[], AppAction[], boolean]>([
  ['nothing', [outlet(4), signedIn(true), customer('7')], [], true],
  ['the same outlet read again', [outlet(4)], [outlet('4')], true],
  ['another outlet', [outlet(4)], [outlet(5)], false],
  ['sign-out', [outlet(4), signedIn(true), customer('7')], [signedIn(false)], false],
  ['sign-in', [outlet(4)], [signedIn(true), customer('7')], false],
  ['another customer', [signedIn(true), customer('7')], [signedIn(false), signedIn(true), customer('8')], false],
  ['the stored customer read after the start', [signedIn(true)], [customer('7')], true],
])('stillCurrent after %s', (_, before, since, counts) => {
  resetAppState()
  before.forEach(dispatchAction)
  const isCurrent = stillCurrent()
  since.forEach(dispatchAction)
  expect(isCurrent()).toBe(counts)
})

describe('createQueue', () => {
  test('run one after another, also after one that failed', async () => {
    const edit = createQueue()
    const log: string[] = []
    const work =
      (name: string, fails = false) =>
      async () => {
        log.push(`${name} sent`)
        await new Promise(resolve => setTimeout(resolve, 5))
        log.push(`${name} answered`)
        if (fails) throw new Error(name)
      }
    const first = edit(work('add', true))
    const second = edit(work('promo'))
    await expect(first).rejects.toThrow('add')
    await second
    expect(log).toEqual(['add sent', 'add answered', 'promo sent', 'promo answered'])
  })
})
