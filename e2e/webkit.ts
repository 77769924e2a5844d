import { spawn } from 'node:child_process'
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import type { Readable } from 'node:stream'
import { text } from 'node:stream/consumers'
import { setTimeout as delay } from 'node:timers/promises'
import { Builder, By, type WebDriver } from 'selenium-webdriver'
import { DriverService } from 'selenium-webdriver/remote'
import { expect, type TestContext } from 'vitest'
import type { Organisation } from '~instance/core/data'
import { findWebKit } from '../scripts/webkit.mjs'
import { sizes } from './browser'
import { served, serveForThisFile } from './serve-client'
import { findCoveredWords, watchPage } from './webkit-page'

declare module 'vitest' {
  interface TaskMeta {
    /** What this machine can't try, and why. `npm test` ends with it. */
    leftOut?: string
  }
}

const devices = {
  phone: { iOS: '18_5', ...sizes.phone.viewport },
  /** Those that stay at iOS 16, such as iPhone 8. */
  oldPhone: { iOS: '16_4', ...sizes.phone.viewport },
  /** The table with the reception's tablet on it. */
  reception: { iOS: '18_5', width: 1250, height: 1340 },
}
type Device = (typeof devices)[keyof typeof devices]

/**
 * Gives out iPhones, as far as Safari's engine on Linux is one, with an organisation that has these records too. Where
 * that engine can't be had, the test that asks for one is left out.
 */
export function openWebKit(more: Organisation = {}) {
  serveForThisFile(more, `(${watchPage})()`)
  /** Why the first didn't start: the others won't either. */
  let obstacle = ''

  return async ({ task, skip, onTestFinished }: TestContext, device: keyof typeof devices) => {
    if (!obstacle) {
      try {
        const { driver, stop } = await startWebKit(devices[device])
        onTestFinished(stop)
        return holdDevice(driver)
      } catch (error) {
        obstacle = String(error).replace('Error: ', '')
      }
    }
    task.meta.leftOut = `WebKit (${obstacle})`
    return skip(obstacle)
  }
}

function holdDevice(driver: WebDriver) {
  const findShown = async (path: string) => {
    for (const element of await driver.findElements(By.xpath(path))) if (await element.isDisplayed()) return element
    throw new Error(`Not in sight: ${path}`)
  }
  const pressAt = (path: string) =>
    expect
      .poll(async () => {
        const element = await findShown(path)
        const place = await element.getRect()
        // What arrives above it may push it down.
        expect(await element.getRect()).toEqual(place)
        await element.click()
        return true
      })
      .toBe(true)

  return {
    driver,
    see: (words: string) =>
      expect.poll(() => findShown(`//*[text()[contains(normalize-space(), "${words}")]]`)).toBeTruthy(),
    press: (name: string) =>
      pressAt(`//*[self::a or self::button or @role][@aria-label="${name}" or normalize-space()="${name}"]`),
    /** Types into the first field of this kind, or gives it a file. */
    fill: (field: string, words: string) =>
      expect.poll(async () => (await driver.findElement(By.css(field))).sendKeys(words)).toBeFalsy(),
    /** Goes to another address of the client, as a link in a mail does. */
    visit: (address: string) => driver.get(`${served.client}/console/${address}`),
    /** Opens an address of the client and signs in on the way. */
    async signIn(firstName: string, address = ''): Promise<void> {
      await driver.get(`${served.client}/console/${address}`)
      await pressAt(`//button[contains(., "${firstName}")]`)
    },
    /** Expects a page that fits, no picture over its words, and nothing that has gone wrong since the start. */
    async expectSound(): Promise<void> {
      const address = await driver.getCurrentUrl()
      const isTooWide = await driver.executeScript('return document.documentElement.scrollWidth > innerWidth')
      expect.soft(isTooWide, `${address} scrolls sideways`).toBe(false)
      expect.soft(await driver.executeScript(findCoveredWords), `under pictures of ${address}`).toEqual([])
      expect.soft(await driver.executeScript('return localStorage.getItem("complaints")'), address).toBeNull()
    },
  }
}

/** A screen, a driver and a browser of its own each time, so that nothing is left for the next. */
async function startWebKit(device: Device) {
  const programs = findWebKit()
  if (!programs) throw new Error('WebKitWebDriver, MiniBrowser or Xvfb is missing')
  const home = makeHome()
  const screen = spawn(programs.screen, ['-displayfd', '3', '-screen', '0', '1280x1600x24', '-nolisten', 'tcp'], {
    stdio: ['ignore', 'ignore', 'ignore', 'pipe'],
  })
  const display = await text(screen.stdio[3] as Readable)
  const service = new DriverService.Builder('/usr/bin/env')
    .addArguments(`HOME=${home}`, `XDG_CONFIG_HOME=${home}`, `DISPLAY=:${display.trim()}`, programs.driver)
    .setLoopback(true)
    .build()
  const stop = async () => {
    await service.kill()
    screen.kill()
    // The browser ends a moment later, and may still write there.
    rmSync(home, { recursive: true, force: true, maxRetries: 10 })
  }
  // Where the browser can't run, the driver waits for it for good.
  const longEnough = delay(60_000, undefined, { ref: false }).then(() => Promise.reject(new Error('it doesn’t start')))
  try {
    const window = service.start().then((address) => openWindow(address, programs.browser, device))
    return { driver: await Promise.race([window, longEnough]), stop }
  } catch (error) {
    await stop()
    throw error
  }
}

/** The settings of the browser's own window, which couldn't be as narrow as a phone if its buttons had a width. */
function makeHome(): string {
  const home = mkdtempSync(join(tmpdir(), 'webkit-'))
  const settings = join(home, 'gtk-3.0')
  mkdirSync(settings)
  writeFileSync(join(settings, 'gtk.css'), '* { min-width: 0; padding: 0; border-width: 0; font-size: 1px }')
  writeFileSync(join(settings, 'settings.ini'), '[Settings]\ngtk-enable-animations = 0')
  return home
}

async function openWindow(address: string, binary: string, { iOS, width, height }: Device): Promise<WebDriver> {
  const agent = `Mozilla/5.0 (iPhone; CPU iPhone OS ${iOS} like Mac OS X) AppleWebKit/605.1.15 (KHTML, like Gecko)`
  const args = ['--automation', `--user-agent=${agent}`]
  const driver = await new Builder()
    .usingServer(address)
    .withCapabilities({ browserName: 'MiniBrowser', 'webkitgtk:browserOptions': { binary, args } })
    .build()
  const window = driver.manage().window()
  const measurePage = () => driver.executeScript<[width: number, height: number]>('return [innerWidth, innerHeight]')
  const [, pageHeight] = await measurePage()
  const bar = (await window.getRect()).height - pageHeight
  await window.setRect({ x: 0, y: 0, width, height: height + bar })
  await expect.poll(measurePage).toEqual([width, height])
  return driver
}
