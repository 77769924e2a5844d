import type { CDPSession, Page } from 'playwright-core'
import { afterAll, beforeAll, bench } from 'vitest'
import { openBrowser, signIn } from './browser'
import { lena } from './organisation'
import { served } from './serve-client'

/** A phone with a quarter of this machine's speed, 1.6 Mbit/s and 150 ms to the server. */
const slowLine = { offline: false, latency: 150, downloadThroughput: 200_000, uploadThroughput: 100_000 }
const often = { iterations: 5, time: 0, warmupIterations: 1, warmupTime: 0 }

const open = openBrowser({ people: [lena] })
interface Phone {
  page: Page
  connection: CDPSession
}
let [jonas, german] = [] as unknown as [Phone, Phone]
const figures = new Map<string, number[]>()

async function lendPhone(firstName: string): Promise<Phone> {
  const { page } = await open('phone')
  await signIn(page, firstName, '#!/browse/home')
  await page.locator('main section h2').first().waitFor()
  await page.addInitScript(watchHome)
  const connection = await page.context().newCDPSession(page)
  await connection.send('Network.enable')
  await connection.send('Network.emulateNetworkConditions', slowLine)
  await connection.send('Emulation.setCPUThrottlingRate', { rate: 4 })
  return { page, connection }
}

beforeAll(async () => {
  jonas = await lendPhone('Jonas')
  german = await lendPhone('Lena')
})
afterAll(() => {
  for (const [name, values] of figures) {
    const median = values.toSorted((one, other) => one - other)[values.length >> 1] ?? 0
    console.info(`${name.padEnd(44)}${Math.round(median)}`)
  }
})

declare global {
  /** Milliseconds after the page was asked for, or after the last tap. */
  var seen: { places?: number; greeting?: number; all?: number }
}

/** Runs in the page, which knows best when people see something. */
function watchHome(): void {
  const isSeen = (selector: string) =>
    [...document.querySelectorAll(selector)].some((element) => {
      const { top, bottom, left, right } = element.getBoundingClientRect()
      const isThere = top < window.innerHeight && bottom > 0 && left < window.innerWidth && right > 0
      return isThere && element.checkVisibility({ visibilityProperty: true })
    })
  let start = 0
  const look = () => {
    const now = performance.now() - start
    if (isSeen('.home-outline')) seen.places ??= now
    if (isSeen('main section h2')) seen.greeting ??= now
    if (seen.greeting && !isSeen('main [aria-busy=true]')) seen.all ??= now
    if (!seen.all) requestAnimationFrame(look)
  }
  const begin = (at: number) => {
    start = at
    globalThis.seen = {}
    requestAnimationFrame(look)
  }
  begin(0)
  document.addEventListener('click', ({ timeStamp }) => begin(timeStamp), { capture: true })
}

const note = (name: string, value: number) => figures.set(name, [...(figures.get(name) ?? []), value])

async function readTimes(page: Page): Promise<Required<typeof seen>> {
  await page.waitForFunction(() => seen.all)
  const { places = 0, greeting = 0, all = 0 } = await page.evaluate(() => seen)
  return { places, greeting, all }
}

/** Opens the home page in a tab that has left the client. */
async function visit(kind: string, { page }: Phone): Promise<void> {
  await page.goto('about:blank')
  await page.goto(`${served.client}/console/#!/browse/home`, { waitUntil: 'commit' })
  const { places, all } = await readTimes(page)
  note(`${kind}: ms until its places are there`, places)
  note(`${kind}: ms until it can be read`, all)
  const sizes = await page.evaluate(() =>
    (performance.getEntriesByType('resource') as PerformanceResourceTiming[])
      .filter(({ name, responseEnd }) => /\.(js|css)$/.test(name) && responseEnd < (seen.all ?? 0))
      .map(({ encodedBodySize }) => encodedBodySize),
  )
  note(`${kind}: files of code until then`, sizes.length)
  note(`${kind}: KB of code until then`, sizes.reduce((sum, size) => sum + size, 0) / 1024)
}

async function visitFirst(kind: string, phone: Phone): Promise<void> {
  await phone.connection.send('Network.clearBrowserCache')
  await visit(kind, phone)
}

bench('a first visit on a slow phone', () => visitFirst('First visit', jonas), often)

bench('a first visit in German', () => visitFirst('In German', german), often)

bench('a later visit', () => visit('Later visit', jonas), often)

bench(
  'the way back to the home page',
  async () => {
    const { page } = jonas
    await page.evaluate(() => (window.location.hash = '#!/browse/search?keyword=noodles'))
    await page.getByRole('combobox').first().waitFor()
    await page.getByRole('button', { name: 'Back' }).tap()
    note('Back to the home page: ms after the tap', (await readTimes(page)).greeting)
  },
  often,
)
