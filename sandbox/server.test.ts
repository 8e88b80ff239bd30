import { mkdirSync, mkdtempSync, writeFileSync } from 'node:fs'
import { get as listen } from 'node:http'
import { connect } from 'node:net'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { openSandbox } from './testSandbox'

const folder = mkdtempSync(join(tmpdir(), 'sandbox-'))
const webRoot = join(folder, 'web')
mkdirSync(webRoot)
writeFileSync(join(webRoot, 'index.html'), '<title>The app</title>')
writeFileSync(join(folder, 'secret.txt'), 'not served')

const { request, get, post, control, port } = openSandbox(webRoot)

test('other origins may send requests, and can read errors too', async () => {
  const preflight = await request('client/cart', { method: 'OPTIONS' })
  expect(preflight.status).toBe(204)
  expect(preflight.headers['access-control-allow-headers']).toContain('authorization')
  for (const path of ['nowhere', 'uploads/5/missing.webp', 'settings.js'])
    expect((await request(path)).headers['access-control-allow-origin']).toBe('*')
})

test('only a signed request learns that WhatsApp sign-in is available', async () => {
  const token =
    'eyJhbGciOiJIUzI1NiIsInR5cCI6IkpXVCJ9.eyJwYXJlbnRfaWQiOiI1In0.syAczaZvkuwJeZ3yREq8Ipg7umzRchmLFKdFMHpnjMo'
  const check = (authorization: string) =>
    request('crm_api/check/whatsapp/login', { method: 'POST', headers: { authorization } })
  expect(JSON.parse((await check(`Bearer ${token}`)).text)).toMatchObject({ status: 1, text: expect.any(String) })
  const forged = await check(`Bearer ${token.slice(0, -2)}AA`)
  expect(forged.status).toBe(200)
  expect(JSON.parse(forged.text)).toEqual({ status: 0, msg: expect.any(String) })
})

test('the settings contain the origin of the request, without its subdomain', async () => {
  const { text } = await request('settings.js', { headers: { Host: 'dine.pizza.test:81' } })
  expect(text).toContain('"API_URL":"http://pizza.test:81/"')
  expect(text).toContain('"BASE_DINEIN_DEEP_LINK_URL":"http://dine.pizza.test:81"')
})

describe('stubbed replies', () => {
  const report = () => request('api/track-event', { method: 'POST', body: '{}' })

  test('refuse, fail or have another body, as often as planned', async () => {
    await control('answer', { path: 'api/track', msg: 'Not now', times: 2 })
    await control('answer', { path: '/api/track-event', status: 500 })
    await control('answer', { path: 'api/track-event', body: 'no record at all' })
    const replies = []
    for (let turn = 0; turn < 5; turn++) replies.push(await report())
    expect(replies.map(({ status, text }) => [status, text])).toEqual([
      [200, '{"status":0,"msg":"Not now"}'],
      [200, '{"status":0,"msg":"Not now"}'],
      [500, '{"status":0}'],
      [200, 'no record at all'],
      [200, '{"status":1}'],
    ])
  })

  test('can be held back until a later request has overtaken them', async () => {
    await control('answer', { path: 'api/track-event', held: 'after' })
    const order: string[] = []
    const first = report().then(() => order.push('first'))
    await arrival('api/track-event')
    await report().then(() => order.push('second'))
    await control('release')
    await first
    expect(order).toEqual(['second', 'first'])
  })

  test('break the connection before or after the request is carried out', async () => {
    for (const lost of ['before', 'after']) {
      await control('answer', { path: 'notification/add', lost })
      await expect(register(lost)).rejects.toThrow('aborted')
    }
    expect(await pushedTo('before')).toBeUndefined()
    expect(await pushedTo('after')).toContain('{"data":{"tg":"home"}}')
  })

  test('never come, whether the request is carried out or not', async () => {
    let replies = 0
    for (const unanswered of ['before', 'after']) {
      await control('answer', { path: 'notification/add', unanswered })
      register(unanswered).then(
        () => replies++,
        () => {},
      )
    }
    await arrival('notification/add', 2)
    expect(await pushedTo('before')).toBeUndefined()
    expect(await pushedTo('after')).toBeDefined()
    expect(replies).toBe(0)
  })

  test('held back, carry out the request after the app has given up, but not after a reset', async () => {
    const giveUp = async (device: string) => {
      await control('answer', { path: 'notification/add', held: 'before' })
      const sending = listen(`http://localhost:${port()}/notification/add?fcm_id=${device}&mobile=9876543210`)
      sending.on('error', () => {})
      await arrival('notification/add')
      sending.destroy()
    }
    await giveUp('late')
    expect(await pushedTo('late')).toBeUndefined()
    await control('release')
    expect(await pushedTo('late')).toBeDefined()

    await control('reset')
    await giveUp('too late')
    await control('reset')
    await control('release')
    expect(await pushedTo('too late')).toBeUndefined()
  })

  /** Waits until so many requests have reached this path. */
  async function arrival(path: string, count = 1) {
    while ((await get(`sandbox/sent?path=${path}`)).length < count);
  }
  const register = (device: string) => request(`notification/add?fcm_id=${device}&mobile=9876543210`)

  /** Returns what a page with this token receives when a push message is sent to the customer. */
  const pushedTo = (token: string) =>
    new Promise<string | undefined>(resolve => {
      const page = listen(`http://localhost:${port()}/sandbox/push?token=${token}`, async stream => {
        let heard = ''
        stream.on('data', part => (heard += part))
        const { reached } = await control('push', { data: { tg: 'home' }, customer: '9876543210' })
        while (reached && !heard.includes('data:')) await new Promise(later => setTimeout(later, 5))
        page.destroy()
        resolve(reached ? heard : undefined)
      })
      page.on('error', () => {})
    })
})

test('the log contains the fields of a request, whatever the format of its body', async () => {
  const send = (body: string, type: string) =>
    request('api/track-event', { method: 'POST', headers: { 'Content-Type': type }, body })
  await post('api/track-event?mode=native&mode=json', { reviews: 'Crisp & hot: ₹10 more\r\nwould be fine' })
  await send('campaign_id=7+%26%208', 'application/x-www-form-urlencoded')
  await send('{"reward_id":"12","flag":1}', 'multipart/form-data')
  const fields = (await get('sandbox/sent?path=api/track')).map((sent: { fields: object }) => sent.fields)
  expect(fields).toEqual([
    { mode: 'json', reviews: 'Crisp & hot: ₹10 more\r\nwould be fine' },
    { campaign_id: '7 & 8' },
    { reward_id: '12', flag: '1' },
  ])
})

test('a large form that breaks off after many empty lines is read in no time', async () => {
  const body = `--x\r\nContent-Disposition: form-data; name="reviews"${'\r\n'.repeat(120_000)}Hot!`
  const start = Date.now()
  await request('api/track-event', { method: 'POST', body })
  expect(Date.now() - start).toBeLessThan(5000)
})

test.each([
  ['client/getAllStores/undefined', 'The URL contains the text "undefined".'],
  ['feed/feed_NaN.json?v=1', 'The URL contains the text "feed_NaN.json".'],
  ['client/getStories?businessId=421&token=null', 'The field "token" contains the text "null".'],
  [
    'pay/process?orderId=1&payment_option=undefined&pg=cod',
    'The field "payment_option" contains the text "undefined".',
  ],
  ['client/outletReviews?businessId=9&offset=0', 'There is no outlet "9".'],
  ['client/setSlot?orderId=1&slotDate=2026-12-23&slotTime=0', 'The request has no token.'],
  ['client/outletReviews?businessId=421&offset=0', undefined],
  ['pay/insertSDKError?error=undefined%20is%20no%20function', undefined],
])('a malformed request is refused and recorded: %s', async (path, msg) => {
  const warn = jest.spyOn(console, 'warn').mockImplementation()
  const reply = await get(path)
  expect(reply).toMatchObject(msg ? { status: 0, msg } : { status: 1 })
  const messages = msg ? [expect.stringContaining(msg)] : []
  expect(warn.mock.calls.flat()).toEqual(messages)
  expect(await get('sandbox/careless')).toEqual(messages)
  warn.mockRestore()
})

test('a changed record and the clock are restored by a reset', async () => {
  const closed = { outlet: '421', set: { onlineOrders: '0' } }
  expect(await control('record', closed)).toMatchObject({ id: '421', onlineOrders: '0' })
  expect(await control('record', { outlet: 'banyan-park' })).toMatchObject({ onlineOrders: '0' })
  expect(await control('clock', { at: '2031-01-31 23:50:00' })).toMatchObject({ now: '2031-01-31 23:50:00' })
  expect(await control('clock', { minutes: 15 })).toMatchObject({ now: expect.stringMatching('2031-02-01 00:05') })
  await control('reset')
  expect(await control('record', { outlet: '421' })).toMatchObject({ onlineOrders: '1' })
  expect(await control('clock', { minutes: 0 })).not.toMatchObject({ now: expect.stringMatching('2031') })
})

test('links open the app, and files outside its folder are not served', async () => {
  const page = await request('order/banyan-park?id=13', { headers: { accept: 'text/html' } })
  expect([page.text, page.headers['cache-control']]).toEqual(['<title>The app</title>', 'no-cache'])
  expect((await request('order/banyan-park', { headers: { accept: 'application/json' } })).status).toBe(404)
  expect((await request('', { method: 'HEAD' })).status).toBe(200)
  expect((await request('..%2fsecret.txt')).status).toBe(404)
})

const head = 'HTTP/1.1\r\nConnection: close\r\nHost: x\r\n'
const form = '--x\r\nContent-Disposition: form-data; name='
test.each([
  ['no HTTP at all', 'hello\r\n\r\n'],
  ['a broken address', `GET /%E0%A4%A/%zz?%=%&=& ${head}\r\n`],
  ['an address of slashes', `GET // ${head}\r\n`],
  ['a form that breaks off', `POST /api/track-event ${head}Content-Length: ${form.length}\r\n\r\n${form}`],
  ['a request that breaks off', `POST /api/track-event ${head}Content-Length: 900\r\n\r\n${form}`],
  ['JSON that breaks off', `POST /sandbox/clock ${head}Content-Length: 5\r\n\r\n{"at"`],
  ['a control without instructions', `POST /sandbox/record ${head}Content-Length: 4\r\n\r\nnull`],
])('%s does not stop the server', async (_, text) => {
  await new Promise(resolve => {
    const socket = connect(port(), 'localhost', () => socket.end(text))
    socket
      .on('close', resolve)
      .on('error', () => {})
      .resume()
  })
  expect(await post('api/track-event', {})).toEqual({ status: 1 })
})
