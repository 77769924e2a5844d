/*
 * Measures how long people on a slow phone wait for the home page and the screens after it. Two
 * signed-in phones are prepared once and lent to all benchmarks. A script put into every document
 * watches for what can be seen, and ask fetches its times over the DevTools connection. The
 * figures gather in a map, and their medians are printed at the end, apart from the times of the
 * benchmark runner, which include waiting that nobody wants to know about.
 */
import type { CDPSession, Page } from 'playwright-core'
import { afterAll, beforeAll, bench } from 'vitest'
import { asStored } from '~instance/core/rich-text'
import { newRecord } from '~instance/core/table'
import { fromNow } from '~instance/core/times'
import { box } from '~instance/maps/shapes'
import { floor } from '~instance/places/floor'
import { place } from '~instance/places/place'
import { post } from '~instance/posts/post'
import { booking } from '~instance/reservations/booking'
import { harbourHouse, jonas as employee, maya } from '~/testing/people'
import { openBrowser, signIn } from './browser'
import { lena } from './organisation'
import { served } from './serve-client'

/** A phone with a quarter of this machine's speed, 1.6 Mbit/s and 150 ms to the server. */
const slowLine = { offline: false, latency: 150, downloadThroughput: 200_000, uploadThroughput: 100_000 }
/**
 * With no time set, the number of iterations decides when a benchmark ends.
 */
const often = { iterations: 5, time: 0, warmupIterations: 1, warmupTime: 0 }

const news = post({ title: 'The old mill opens its doors', authorIds: [maya.id] })
const remarks = Array.from({ length: 20 }, (_, index) => ({
  ...newRecord(),
  postId: news.id,
  personId: maya.id,
  body: asStored(`Door ${index + 1} sticks a little.`),
}))
const ground = floor({
  name: 'Ground floor',
  number: 0,
  locationId: harbourHouse.id,
  plans: [{ id: 'ground', metadata: { floorPlanWidth: 1000, floorPlanHeight: 800 } }],
})
/**
 * Eight rows of ten desks. Index 23 is column 3 of row 2, at 305 and 210; the last starts at 875
 * and 685, within the plan of 1000 by 800.
 */
const desks = Array.from({ length: 80 }, (_, index) =>
  place({
    name: `Desk ${index + 1}`,
    floorId: ground.id,
    type: 'Space',
    subType: 'Desk',
    capacity: 1,
    locationId: harbourHouse.id,
    spots: [{ id: `spot ${index}`, geoJSON: box(20 + (index % 10) * 95, 20 + Math.floor(index / 10) * 95, 70, 50) }],
  }),
)
/**
 * One hour each, a day apart: the first starts in 1440 minutes, the twelfth in twelve days.
 */
const bookings = desks.slice(0, 12).map(({ id, name }, index) =>
  booking({
    title: name,
    resourceIds: [id],
    attendeeIds: [employee.id],
    startAt: fromNow({ minutes: 60 * 24 * (index + 1) }),
    endAt: fromNow({ minutes: 60 * 24 * (index + 1) + 60 }),
  }),
)

const open = openBrowser({
  people: [lena],
  posts: [news],
  comments: remarks,
  floors: [ground],
  places: desks,
  bookings,
})
interface Phone {
  page: Page
  connection: CDPSession
}
/**
 * Empty until the hook below has run, so benchmarks must read them inside their functions and not
 * while the file loads.
 */
let [jonas, german] = [] as unknown as [Phone, Phone]
const figures = new Map<string, number[]>()

/**
 * The order matters: the watching script has to be in place before the first document loads, and
 * the line and processor are slowed last, so that signing in doesn't suffer from it.
 */
async function lendPhone(firstName: string): Promise<Phone> {
  const { page } = await open('phone')
  const connection = await page.context().newCDPSession(page)
  await connection.send('Page.enable')
  // What Playwright puts into a page for such things would keep a slow phone busy for a tenth of a second.
  await connection.send('Page.addScriptToEvaluateOnNewDocument', { source: `(${watch})()` })
  await signIn(page, firstName, '#!/browse/home')
  await page.locator('main section h2').first().waitFor()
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
    // Of five values this takes the third; of an even number, the upper of the middle two.
    const median = values.toSorted((one, other) => one - other)[values.length >> 1] ?? 0
    console.info(`${name.padEnd(58)}${Math.round(median)}`)
  }
})

const note = (name: string, value: number) => figures.set(name, [...(figures.get(name) ?? []), value])

/** Runs in the page, which knows best when people see something. */
function watch(): void {
  // The function around this is sent to the page as text, so it can't use anything from this
  // module. An element counts as seen if any part of it lies in the window; an empty text fits
  // every element.
  const isSeen = (selector: string, text = '') =>
    [...document.querySelectorAll(selector)].some((element) => {
      const { top, bottom, left, right } = element.getBoundingClientRect()
      const isThere = top < window.innerHeight && bottom > 0 && left < window.innerWidth && right > 0
      return isThere && element.checkVisibility({ visibilityProperty: true }) && element.textContent.includes(text)
    })
  // Looks when something has changed. A look at each frame would have the phone draw sixty a second.
  const when = (isThere: () => boolean) =>
    new Promise<number>((resolve) => {
      // Many changes before the next frame lead to one look. The flag falls as the look begins, so
      // a later change can ask for another.
      let isAboutToLook = false
      const look = () => {
        isAboutToLook = false
        if (!isThere()) return
        changes.disconnect()
        document.removeEventListener('load', lookSoon, { capture: true })
        // By then it is painted, and the page hears a tap.
        const { port1, port2 } = new MessageChannel()
        port1.addEventListener('message', () => resolve(performance.now()))
        port1.start()
        port2.postMessage('')
      }
      const lookSoon = () => {
        if (!isAboutToLook) requestAnimationFrame(look)
        isAboutToLook = true
      }
      const changes = new MutationObserver(lookSoon)
      changes.observe(document, { subtree: true, childList: true, attributes: true })
      // Load events don't bubble, so the document hears those of images and the like while
      // capturing.
      document.addEventListener('load', lookSoon, { capture: true })
      // What is waited for may be there already, with no change to come.
      lookSoon()
    })
  const isGreeted = () => isSeen('main section h2')
  // Both start with the document, so their times count from the start of the navigation.
  const home = {
    places: when(() => isSeen('.home-outline')),
    all: when(() => isGreeted() && !isSeen('main [aria-busy=true]')),
  }
  // Expressions sent by ask find these by name, as globals.
  Object.assign(globalThis, { isSeen, when, isGreeted, home })
}

/** What an expression comes to in the page. */
async function ask({ connection }: Phone, expression: string): Promise<number> {
  const { result, exceptionDetails } = await connection.send('Runtime.evaluate', { expression, awaitPromise: true })
  // An error in the page doesn't reject the call; it comes back as part of the answer.
  if (exceptionDetails) throw new Error(exceptionDetails.exception?.description)
  return result.value
}

/** Opens the home page in a tab that has left the client. */
async function visit(kind: string, phone: Phone): Promise<void> {
  // From the client itself, an address that differs in its hash alone would not load the page
  // anew.
  await phone.page.goto('about:blank')
  await phone.connection.send('Page.navigate', { url: `${served.client}/console/#!/browse/home` })
  note(`${kind}: ms until its places are there`, await ask(phone, 'home.places'))
  const end = await ask(phone, 'home.all')
  note(`${kind}: ms until it can be read`, end)
  const until = `performance.getEntriesByType('resource').filter(({ responseEnd }) => responseEnd < ${end})`
  note(`${kind}: requests until then`, await ask(phone, `${until}.length`))
  // The encoded size is that of the compressed file, and counts for code from the cache too.
  const size = `${until}.filter(({ name }) => /\\.(js|css)$/.test(name)).reduce((sum, one) => sum + one.encodedBodySize, 0)`
  note(`${kind}: KB of code until then`, (await ask(phone, size)) / 1024)
}

async function visitFirst(kind: string, phone: Phone): Promise<void> {
  // The cache goes, but the phone stays signed in.
  await phone.connection.send('Network.clearBrowserCache')
  await visit(kind, phone)
}

bench('a first visit on a slow phone', () => visitFirst('First visit', jonas), often)

bench('a first visit in German', () => visitFirst('In German', german), often)

// Relies on the cache that earlier visits by the same phone have filled.
bench('a later visit', () => visit('Later visit', jonas), often)

bench(
  'the way back to the home page',
  async () => {
    const { page } = jonas
    await page.evaluate(() => (window.location.hash = '#!/browse/search?keyword=noodles'))
    const back = page.getByRole('button', { name: 'Back' })
    await back.waitFor()
    const onTap = `({ timeStamp }) => when(isGreeted).then((end) => resolve(end - timeStamp))`
    const listen = `(resolve) => addEventListener('click', ${onTap}, { capture: true, once: true })`
    // The closing 0 is the answer. Without it ask would wait for the promise itself, and the tap
    // that fulfils it would never come.
    await ask(jonas, `globalThis.wayBack = new Promise(${listen}); 0`)
    await back.tap()
    note('Back to the home page: ms after the tap', await ask(jonas, 'wayBack'))
  },
  often,
)

/** Where people go next, and what they see there that the home page hasn't. */
const nextScreens = {
  'A post': [`content/${news.id}`, 'main h1, main h2', news.title],
  'The reservations': ['reservations', 'main [aria-label="Your reservations"]', 'Kitchen range review'],
  'The search': ['search?keyword=mill', 'main', 'Mill Yard'],
  'The floor plan': [`places/workspaces?buildingid=${harbourHouse.id}`, '[role=application] [data-item]', ''],
}

for (const [name, [address, selector, text]] of Object.entries(nextScreens)) {
  bench(
    `${name}, opened again`,
    async () => {
      const isThere = `() => isSeen(${JSON.stringify(selector)}, ${JSON.stringify(text)})`
      const move = (to = '') => `location.hash = ${JSON.stringify(`#!/browse/${to}`)}`
      await ask(jonas, `${move('home')}; when(isGreeted)`)
      await jonas.page.waitForTimeout(1000)
      // The braces keep start local, since a second constant of that name at the top level would
      // be an error. The block's value is its last promise, which ask awaits.
      const time = await ask(
        jonas,
        `{ const start = performance.now(); ${move(address)}; when(${isThere}).then((end) => end - start) }`,
      )
      note(`${name}, opened again: ms until it can be used`, time)
      // What comes after that isn't measured with the next.
      await jonas.page.waitForTimeout(2000)
    },
    often,
  )
}
