import { readFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import type Axe from 'axe-core'
import { chromium, type Browser, type FrameLocator, type Page } from 'playwright-core'
import { afterAll, beforeAll, expect } from 'vitest'
import type { Organisation } from '~instance/core/data'
import { testPatience } from '~/testing/test-patience'
import { findChromium } from '../scripts/chromium.mjs'
import { served, serveForThisFile } from './serve-client'

export const sizes = {
  phone: { viewport: { width: 390, height: 844 }, isMobile: true, hasTouch: true },
  desk: { viewport: { width: 1440, height: 900 } },
}
export type Size = keyof typeof sizes

const axe = readFileSync(createRequire(import.meta.url).resolve('axe-core/axe.min.js'), 'utf8')

/** A page of its own for each call, in one browser for the whole file, and an organisation that has these records too. */
export function openBrowser(
  more: Organisation = {},
  flags: readonly string[] = [],
  /** Those that a driven browser usually has, and people's don't. */
  unusualFlags: readonly string[] = [],
) {
  serveForThisFile(more)
  let browser: Browser
  beforeAll(async () => {
    browser = await chromium.launch({
      executablePath: await findChromium(),
      ignoreDefaultArgs: [...unusualFlags],
      // Chromium calls home when it starts, and a closed network makes it noisy.
      args: [
        '--disable-background-networking',
        '--disable-component-update',
        '--disable-sync',
        '--no-first-run',
        ...flags,
      ],
    })
  })
  afterAll(() => browser?.close())

  return async (size: Size) => {
    // Without motion a page is as it stays, however slow the machine.
    const context = await browser.newContext({ ...sizes[size], reducedMotion: 'reduce' })
    context.setDefaultTimeout(testPatience.wait)
    const page = await context.newPage()
    const complaints: string[] = []
    page.on('console', (message) => {
      const isOfSlowMachine = message.text().includes('not used within a few seconds')
      if (['error', 'warning'].includes(message.type()) && !isOfSlowMachine) complaints.push(message.text())
    })
    page.on('pageerror', (error) => complaints.push(String(error)))
    return { page, complaints, close: () => context.close() }
  }
}

/** Opens an address of the client and signs in on the way. */
export async function signIn(page: Page, firstName: string, address = ''): Promise<void> {
  await page.goto(`${served.client}/console/${address}`)
  await page.getByRole('button', { name: firstName }).click()
  await page.waitForURL(/\/console\/#!/)
}

/** The demo instance's own pages have a form for each button, and come back once the server has done it. */
export async function pressOnDemoPage(page: Page, button: string | RegExp): Promise<void> {
  const isBack = page.waitForEvent('load')
  await page.getByRole('button', { name: button }).first().click()
  await isBack
}

/** Closed dialogs keep taps from the page below for a moment, and only then hand back the focus. */
export const waitForPageBelow = (page: Page) => page.waitForFunction(() => !document.querySelector('[data-exiting]'))

/** What makes a page, or what a frame in it shows, hard to use: accessibility faults, and content wider than the screen. */
export async function expectUsable(page: Page, frame?: FrameLocator): Promise<void> {
  const shown = (await (await frame?.owner().elementHandle())?.contentFrame()) ?? page
  // Rows are pale while they are read again.
  await shown.waitForFunction(() => !document.querySelector('[aria-busy=true] [role=row]'))
  await shown.evaluate(axe)
  const faults = await shown.evaluate(async () => {
    const { axe } = globalThis as unknown as { axe: typeof Axe }
    // What has been read aloud stays for a moment, and may name a button that has gone since.
    const context = { exclude: '[data-live-announcer]' }
    // The page forbids zooming, so that a phone's web view doesn't jump when a field is tapped.
    const { violations } = await axe.run(context, { rules: { 'meta-viewport': { enabled: false } } })
    return violations.map(({ id, nodes }) => `${id}: ${nodes.map(({ html }) => html.slice(0, 160)).join(' | ')}`)
  })
  expect.soft(faults, page.url()).toEqual([])
  await expectNoSidewaysScrolling(page)
}

export async function expectNoSidewaysScrolling(page: Page): Promise<void> {
  // A phone shows a page that is too wide as if it were farther away.
  const width = page.viewportSize()?.width ?? 0
  const isTooWide = (await page.evaluate(() => document.documentElement.scrollWidth)) > width
  expect.soft(isTooWide, `${page.url()} scrolls sideways`).toBe(false)
}

/** Expects no text that reaches beyond a box which hides the rest. What ends with "…" may, and so may a floor plan. */
export async function expectNothingCut(page: Page): Promise<void> {
  expect.soft(await page.evaluate(findCutTexts), page.url()).toEqual([])
}

/** Runs in the page. An open dialog is all that people see of it. */
function findCutTexts(): string[] {
  const shown = document.querySelector('[role=dialog]') ?? document.body
  const texts = document.createTreeWalker(shown, NodeFilter.SHOW_TEXT)
  const range = document.createRange()
  const isCut = (text: Node) => {
    range.selectNodeContents(text)
    const { left, right } = range.getBoundingClientRect()
    for (let box = text.parentElement; box && box !== document.body; box = box.parentElement) {
      const { overflowX, textOverflow } = getComputedStyle(box)
      const edges = box.getBoundingClientRect()
      // Whoever scrolls there sees the rest. What only screen readers read lies in a box of one pixel.
      if (overflowX === 'auto' || overflowX === 'scroll' || textOverflow === 'ellipsis' || edges.width < 3) return false
      if (overflowX !== 'visible' && (left < edges.left - 1.5 || right > edges.right + 1.5)) return true
    }
    return false
  }
  const cut: string[] = []
  while (texts.nextNode()) {
    const { currentNode: text } = texts
    const isSeen = text.parentElement?.checkVisibility({ visibilityProperty: true, opacityProperty: true })
    if (isSeen && !text.parentElement?.closest('svg') && isCut(text)) cut.push(text.textContent ?? '')
  }
  return cut
}
