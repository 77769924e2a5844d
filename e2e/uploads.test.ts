/*
 * Sends three files at once and checks what becomes of each: a large picture arrives whole, a
 * second is cancelled and a text file is refused. The first request of the upload is held back
 * until the stored login has been replaced, so one upload has to go on with two tokens. The files
 * are written to a temporary folder before the tests and removed after them.
 */
import { mkdtemp, rm, writeFile } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { expectUsable, openBrowser, signIn, type Size } from './browser'

const open = openBrowser()
const uploads = '#!/samplelayouts/kit?example=uploads'
const megabyte = 1024 * 1024

/** A dot, with so many bytes behind it that nobody looks at. */
const dot = 'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg=='
const pictureOf = (size: number) => Buffer.concat([Buffer.from(dot, 'base64'), Buffer.alloc(size)])

let folder = ''
const files = { 'roof-party.png': pictureOf(12 * megabyte), 'too-late.png': pictureOf(megabyte), 'notes.txt': 'Cake!' }

beforeAll(async () => {
  folder = await mkdtemp(join(tmpdir(), 'uploads-'))
  await Promise.all(Object.entries(files).map(([name, content]) => writeFile(join(folder, name), content)))
})
afterAll(() => rm(folder, { recursive: true }))

test.each<Size>(['phone', 'desk'])(
  'on a %s a large picture goes up while the login changes, beside files that don’t',
  async (size) => {
    const { page, complaints } = await open(size)
    await signIn(page, 'Maya', uploads)
    const later = await page.context().newPage()
    await signIn(later, 'Maya', uploads)
    // Session storage belongs to one page, so signing in on a second page yields another login for
    // Maya and leaves the first page's as it is.
    const renewedLogin = await later.evaluate(() => sessionStorage.getItem('loginDetails') ?? '')
    await later.close()

    const chunks = /\/workspace\/[^/]+\/files$/
    const tokens: (string | undefined)[] = []
    page.on('request', (request) => chunks.test(request.url()) && tokens.push(request.headers().token))
    // The promise hands out its resolve function at once, so goOn is the real one before any
    // request can wait for it.
    let goOn = () => {}
    const isSeen = new Promise<void>((resolve) => (goOn = resolve))
    // Just the first matching request is held; the others pass.
    await page.route(chunks, (route) => isSeen.then(() => route.continue()), { times: 1 })

    const choosing = page.waitForEvent('filechooser')
    await page.getByRole('button', { name: 'Add files', disabled: false }).press('Enter')
    await (await choosing).setFiles(Object.keys(files).map((name) => join(folder, name)))
    // Two, not three: the text file doesn't count.
    await page.getByText('Adding file 1 of 2').waitFor()
    if (size === 'phone') await page.getByRole('button', { name: 'Details' }).click()
    const row = (name: string) => page.getByRole('listitem').filter({ hasText: name })
    await row('roof-party.png').getByRole('progressbar').waitFor()
    await row('roof-party.png').locator('img[src^="data:image/jpeg"]').waitFor()
    await row('notes.txt').getByText('Files of this type can’t be taken').waitFor()
    await page.getByRole('button', { name: 'Stop too-late.png' }).click()
    await row('too-late.png').getByText('Canceled').waitFor()
    await expectUsable(page)
    // It would end what is on its way.
    const close = page.getByRole('button', { name: 'Close', exact: true })
    expect(await close.count()).toBe(0)

    // The login has to change before the request is let go, or the rest could leave with the old
    // token.
    await page.evaluate((login) => sessionStorage.setItem('loginDetails', login), renewedLogin)
    goOn()
    await row('roof-party.png').getByText('12 MB').waitFor()
    const arrived = page.getByRole('link', { name: 'roof-party.png' })
    const answer = await page.request.get((await arrived.getAttribute('href')) ?? '')
    expect(Number(answer.headers()['content-length'])).toBe(files['roof-party.png'].length)
    // Twelve megabytes and the few bytes of the dot make 13 requests, with one megabyte in each.
    // Two different tokens among them show that the change happened on the way, and the count
    // leaves no room for the cancelled picture.
    expect([tokens.length, new Set(tokens).size]).toEqual([13, 2])
    await close.click()
    expect(complaints).toEqual([])
  },
)
