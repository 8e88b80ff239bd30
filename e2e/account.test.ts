import { openFilledCart } from './openFilledCart'
import { Phone, type PhoneOptions } from './phone'
import { startJourneys } from './startJourneys'

const journeys = startJourneys()
let phone: Phone

const RETURNING = '9876543210'
const NEW = '9123456780'
const atBanyanPark = { latitude: 18.529, longitude: 73.874 }

/** With an outlet and an order type, the home screen opens without a question. */
const lastOrder = { store_data: JSON.stringify({ id: '421' }), order_type: '1' }

async function openHome(options: PhoneOptions = {}) {
  phone = await journeys.openPhone({ customer: RETURNING, position: atBanyanPark, stored: lastOrder, ...options })
  await phone.button('Account').waitFor()
}

async function openMenu(options?: PhoneOptions) {
  await openHome(options)
  await phone.press('Account')
  await phone.sees('My Orders')
}

const canPressAgain = () => phone.canPressAgain()

/** Records the URLs that the app opens and the texts that it shares. */
async function watchExits(): Promise<() => Promise<string[]>> {
  await phone.page.evaluate(() => {
    const exits: string[] = []
    Object.assign(window, { exits, open: (url: string) => exits.push(url) && {} })
    navigator.share = content => Promise.resolve(void exits.push(`${content?.text}`))
  })
  return () => phone.page.evaluate(() => (window as unknown as { exits: string[] }).exits.splice(0))
}

test('a new customer fills in the profile, and only then is signed in', async () => {
  phone = await journeys.openPhone({ position: atBanyanPark, path: '/?utm_source=friends&referrer=ASHA10' })
  await phone.type(/mobile|phone/i, NEW)
  await phone.press('Send OTP')
  await phone.sees('Verify your phone number')
  await phone.type('Code', await journeys.code(NEW))
  await phone.press('Continue')

  await phone.sees('Help Us Know You Better!')
  expect(await phone.field('Referral Code (Optional)').inputValue()).toBe('ASHA10')
  await phone.type('Full Name', 'M')
  await phone.type(/Email/, 'meera@example')
  await phone.press('Submit')
  await phone.sees('Please enter valid name')
  await phone.sees('Please enter valid email id')
  await phone.type('Full Name', ' Meera Iyer ')
  await phone.type(/Email/, 'meera@example.com')
  expect(await phone.text(/Please enter valid/).count()).toBe(0)

  // A full field moves the focus to the next one.
  await phone.field('Date of Birth, day').click()
  await phone.page.keyboard.type('0305')
  await canPressAgain()
  await phone.press('Submit')
  await phone.hasSeen('Please enter valid DOB year')
  expect(await journeys.sent('client/updateProfile')).toEqual([])
  expect(await phone.stored('is_loggedin')).not.toBe('true')

  await phone.type('Date of Birth, year', '1994')
  await phone.field('Female').click()
  await canPressAgain()
  await phone.press('Submit')
  await phone.button('Account').waitFor()
  const [update] = await journeys.sent('client/updateProfile')
  expect(update?.fields).toMatchObject({
    name: ' Meera Iyer ',
    email: 'meera@example.com',
    gender: 'Female',
    dob: '1994-05-03',
    married: '0',
    anniversary: '',
    referralCode: 'ASHA10',
  })
  await phone.sees('Choose Your Order Type')
  await phone.press('Close')
  await phone.press('Account')
  await phone.sees('Meera Iyer')
  await phone.sees(`+91-${NEW}`)
})

test('each entry of the account menu opens its page, and "back" returns to the menu', async () => {
  await openMenu()
  const screens = {
    'My Orders': /PastOrdersScreen|My Orders/,
    'Brivola Packs': 'Explore Packs',
    'Brivola Rewards': /WalletScreen|Brivola Rewards/i,
    'Manage Addresses': /DeliveryAddressScreen|Address/,
    'Refer & Earn': /ReferEarnScreen|Refer & Earn/,
    FAQs: /FaqScreen|FAQ/,
    'Raise a Concern': /RaiseConcernScreen|Raise a Concern/,
    EDIT: 'Edit Profile',
  }
  for (const [entry, title] of Object.entries(screens)) {
    await canPressAgain()
    await phone.press(entry)
    await phone.button('Log Out').waitFor({ state: 'hidden' })
    await phone.sees(title)
    await phone.back()
    await phone.button('Log Out').waitFor()
  }
})

test('the account menu shares and rates the app, calls the outlet and opens web pages', async () => {
  await openMenu()
  const exits = await watchExits()
  const shop = `${phone.origin}/store-locator/pune/banyan-park`
  for (const [entry, exit] of [
    ['Share this App', `Hey check out this amazing app at: ${shop}`],
    ['Rate Us', 'https://play.google.com/store/apps/details?id=com.app.tessara.brivola'],
    ['How to track my Refund?', `${phone.origin}/refund-policy`],
    ['Privacy Policy', `${phone.origin}/privacy-policy`],
    ['Call Outlet', 'tel:02045550121'],
    ['Get Directions', 'https://www.google.com/maps/dir/?api=1&destination=18.5289,73.8744'],
    ['Powered by Tessara', `${phone.origin}/sandbox/tessara`],
  ] as const) {
    await canPressAgain()
    await phone.page
      .getByLabel(entry)
      .or(phone.page.getByText(entry, { exact: true }))
      .last()
      .click()
    expect([entry, await exits()]).toEqual([entry, [exit]])
  }
})

test('a changed name is in the account menu at once and after a reload', async () => {
  await openMenu()
  await phone.press('EDIT')
  await phone.type('Full Name', 'asha kulkarni-rao')
  await phone.press('Update Changes')
  await phone.sees('Please enter valid name')
  await phone.type('Full Name', 'asha rao')
  await canPressAgain()
  await phone.press('Update Changes')
  await phone.hasSeen('Your profile has been saved.')
  await phone.sees('Asha Rao')
  await phone.page.reload()
  await phone.press('Account')
  await phone.sees('Asha Rao')
})

async function expectNoTrace() {
  const storage = await phone.page.evaluate(() => JSON.stringify(localStorage))
  for (const trace of ['Asha', RETURNING, 'sandbox-token', 'asha@example.com']) expect(storage).not.toContain(trace)
  await phone.text(/Asha|9876543210/).waitFor({ state: 'hidden' })
}

test('signing out on Android deletes the customer’s data and opens the sign-in', async () => {
  await openMenu()
  await phone.press('Log Out')
  await phone.button('Send OTP').waitFor()
  await expectNoTrace()
})

test('signing out on an iPhone deletes the customer’s data and keeps the home screen open', async () => {
  await openMenu({ phone: 'ios' })
  const pushToCustomer = () => journeys.control('push', { customer: RETURNING, data: { tg: 'silent' } })
  while ((await pushToCustomer()).reached !== 1) await phone.wait(100)
  await phone.press('Log Out')
  await phone.button('Account').waitFor()
  await expectNoTrace()
  expect(await pushToCustomer()).toMatchObject({ reached: 0 })
  await phone.press('Account')
  await phone.button('Send OTP').waitFor()
})

test('signing out in one tab opens the sign-in in all others, also in one with payment options', async () => {
  phone = await openFilledCart(journeys, 2)
  await phone.press(/Pay Securely/)
  await phone.button('Cash').waitFor()
  const openTab = async () => {
    const tab = new Phone(await phone.context.newPage(), phone.context, phone.origin)
    await tab.page.goto(phone.origin)
    await tab.button('Account').waitFor()
    return tab
  }
  const tab = await openTab()
  const otherTab = await openTab()
  await tab.press('Account')
  await tab.press('Log Out')
  await otherTab.button('Send OTP').waitFor()
  await phone.button('Send OTP').waitFor()
})

test('"Back" shows the page as it was left, but nothing of a customer who has signed out since', async () => {
  await openMenu()
  const reports: string[] = []
  phone.page.on('console', message => reports.push(message.text()))
  // Not every browser brings pages back as they were left, so the test raises the events itself.
  const leaveAndReturn = (removed: string[]) =>
    phone.page.evaluate(keys => {
      const raise = (name: string) => dispatchEvent(new PageTransitionEvent(name, { persisted: true }))
      raise('pagehide')
      keys.forEach(key => localStorage.removeItem(key))
      raise('pageshow')
      const reportMenu = () => {
        if (document.body.checkVisibility({ visibilityProperty: true })) console.log('The menu is visible')
        requestAnimationFrame(reportMenu)
      }
      reportMenu()
    }, removed)

  await leaveAndReturn([])
  await phone.until(() => reports.includes('The menu is visible'))
  await phone.sees('My Orders')

  await phone.page.reload()
  await phone.press('Account')
  await phone.sees('My Orders')
  reports.length = 0
  const reload = phone.page.waitForEvent('load')
  await leaveAndReturn(['user_data', 'is_loggedin'])
  await reload
  await phone.button('Send OTP').waitFor()
  expect(reports).not.toContain('The menu is visible')
})

test('no other site can show the app in a frame', async () => {
  await openHome()
  const hasVisibleApp = async (origin: string) => {
    await phone.page.goto(`${origin}/sandbox/tessara`)
    await phone.page.evaluate(url => {
      document.body.innerHTML = `<iframe src="${url}"></iframe>`
    }, phone.origin)
    const root = phone.page.frameLocator('iframe').locator('#root')
    await root.waitFor({ state: 'attached' })
    return root.isVisible()
  }
  expect(await hasVisibleApp(phone.origin)).toBe(true)
  expect(await hasVisibleApp(phone.origin.replace('localhost', 'foreign.localhost'))).toBe(false)
})

test('an account is deleted after its code was entered', async () => {
  await openMenu({ phone: 'ios' })
  await phone.press('EDIT')
  await phone.press('Delete my account')
  await phone.sees('Initiate account deletion')
  await phone.press('Delete my account')
  await phone.press('No')
  expect(await journeys.sent('client/deleteAccountRequest')).toEqual([])
  await journeys.control('answer', { path: 'client/deleteAccountRequest', msg: 'An order is still on its way.' })
  await phone.press('Delete my account')
  await phone.press('Yes')
  await phone.hasSeen('An order is still on its way.')
  await phone.press('Delete my account')
  await phone.press('Yes')

  await phone.sees('Enter your OTP code here')
  // The text message fills in the code.
  await phone.page.waitForFunction(() => document.querySelector<HTMLInputElement>('[aria-label="OTP code"]')?.value)
  await phone.type('OTP code', '')
  await phone.press('Continue')
  await phone.hasSeen('Please enter OTP')
  await phone.type('OTP code', '12')
  await canPressAgain()
  await phone.press('Continue')
  await phone.hasSeen('This code is not right. Please check it and try again.')
  await phone.type('OTP code', await journeys.code(RETURNING))
  await canPressAgain()
  await phone.press('Continue')
  await phone.sees('Account Deletion Initiated')
  await phone.button('Account').waitFor()
  await expectNoTrace()
})
