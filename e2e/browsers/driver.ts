import { type ChildProcess, spawn } from 'node:child_process'
import { mkdirSync, rmSync, writeFileSync } from 'node:fs'
import { connect, type Socket } from 'node:net'

/** Commands of the WebDriver standard with their HTTP method and path. `:id` is replaced by the field `id`. */
const commands = {
  NewSession: ['POST', ''],
  DeleteSession: ['DELETE', ''],
  Navigate: ['POST', '/url'],
  SetWindowRect: ['POST', '/window/rect'],
  GetWindowHandle: ['GET', '/window'],
  GetWindowHandles: ['GET', '/window/handles'],
  CloseWindow: ['DELETE', '/window'],
  SwitchToWindow: ['POST', '/window'],
  ExecuteScript: ['POST', '/execute/sync'],
  ElementClick: ['POST', '/element/:id/click'],
  ElementSendKeys: ['POST', '/element/:id/value'],
  TakeScreenshot: ['GET', '/screenshot'],
} as const
export type Send = (command: keyof typeof commands, fields?: Record<string, unknown>) => Promise<unknown>
export type BrowserDriver = { send: Send; end: () => void }

export const delay = (time: number) => new Promise(resolve => setTimeout(resolve, time))

/** Repeats the work until it succeeds, for at most half a minute. */
export async function retry<Result>(work: () => Promise<Result>): Promise<Result> {
  for (let tries = 60; ; tries--)
    try {
      return await work()
    } catch (error) {
      if (!tries) throw error
      await delay(500)
    }
}

const stopAll = (children: ChildProcess[]) => () => children.forEach(child => void child.kill())

/** Debian's WebKit is the engine of all browsers on iPhones. It needs a display, so start a virtual one. */
export async function startWebKit(): Promise<BrowserDriver> {
  const [screen, port] = [':87', 4787]
  const xvfb = spawn('Xvfb', [screen, '-screen', '0', '900x1000x24'], { stdio: 'ignore' })
  await delay(1000)
  const driver = spawn('WebKitWebDriver', [`--port=${port}`], {
    env: { ...process.env, DISPLAY: screen },
    stdio: 'ignore',
  })
  let session = ''
  const send: Send = async (command, fields = {}) => {
    const [method, path] = commands[command]
    const url = `http://127.0.0.1:${port}/session${session}${path.replace(':id', String(fields.id))}`
    const body = method === 'POST' ? JSON.stringify(fields) : undefined
    const reply = await fetch(url, { method, body })
    const { value } = (await reply.json()) as { value: unknown }
    if (!reply.ok) throw new Error(`${command}: ${JSON.stringify(value)}`)
    return value
  }
  const { sessionId } = (await retry(() => send('NewSession', { capabilities: {} }))) as { sessionId: string }
  session = `/${sessionId}`
  return { send, end: stopAll([driver, xvfb]) }
}

/** Firefox takes WebDriver commands over its own protocol. For HTTP it would need another program. */
export async function startFirefox(): Promise<BrowserDriver> {
  const port = 4788
  const profile = '.cache/firefox'
  rmSync(profile, { recursive: true, force: true })
  mkdirSync(profile, { recursive: true })
  const settings = {
    'marionette.port': port,
    // Allow the location, and put it near an outlet.
    'permissions.default.geo': 1,
    'geo.provider.network.url': 'data:application/json,{"location":{"lat":18.529,"lng":73.874},"accuracy":10}',
  }
  const lines = Object.entries(settings).map(([name, value]) => `user_pref('${name}', ${JSON.stringify(value)});\n`)
  writeFileSync(`${profile}/user.js`, lines.join(''))
  const firefox = spawn('firefox-esr', ['--marionette', '--headless', '--profile', profile], { stdio: 'ignore' })
  const socket = await retry(
    () =>
      new Promise<Socket>((resolve, reject) => {
        const opening = connect(port, '127.0.0.1', () => resolve(opening)).once('error', reject)
      }),
  )
  const waiting = new Map<number, (message: [number, number, unknown, unknown]) => void>()
  let received = Buffer.alloc(0)
  socket.on('data', data => {
    received = Buffer.concat([received, data])
    // Each message starts with its length: 12:[1,4,null,{}]
    for (let colon = received.indexOf(':'); colon > 0; colon = received.indexOf(':')) {
      const end = colon + 1 + Number(received.subarray(0, colon))
      if (received.length < end) return
      const message = JSON.parse(received.subarray(colon + 1, end).toString())
      received = received.subarray(end)
      if (Array.isArray(message)) waiting.get(message[1])?.(message as [number, number, unknown, unknown])
    }
  })
  let count = 0
  const send: Send = (command, fields = {}) =>
    new Promise((resolve, reject) => {
      const id = ++count
      waiting.set(id, ([, , error, result]) => {
        waiting.delete(id)
        const single = result as { value?: unknown } | null
        if (error) reject(new Error(`${command}: ${JSON.stringify(error)}`))
        else resolve(single && 'value' in single ? single.value : result)
      })
      const text = JSON.stringify([0, id, `WebDriver:${command}`, fields])
      socket.write(`${Buffer.byteLength(text)}:${text}`)
    })
  await send('NewSession')
  // The first window can't be as narrow as a phone, a popup can.
  await send('ExecuteScript', { script: "open('about:blank', '', 'popup,noopener')", args: [] })
  const handles = (await send('GetWindowHandles')) as string[]
  await send('CloseWindow')
  await send('SwitchToWindow', { handle: handles.at(-1) })
  return { send, end: stopAll([firefox]) }
}
