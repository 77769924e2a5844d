/*
 * Looks for a Chromium to run the tests with, from the most explicit choice to the last resort,
 * and gives undefined when there is none.
 */
import { accessSync, constants, existsSync } from 'node:fs'
import { delimiter, join } from 'node:path'

const names = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable', 'chrome']

/** The browser for the tests: what CHROMIUM names, else the first on PATH, else playwright's own. */
export async function findChromium() {
  // Taken as it stands, without checking that it can be run.
  if (process.env.CHROMIUM) return process.env.CHROMIUM
  const folders = (process.env.PATH ?? '').split(delimiter)
  // Folders come before names: any listed name in an earlier PATH folder wins over 'chromium' in a
  // later one.
  const found = folders.flatMap((folder) => names.map((name) => join(folder, name))).find(isProgram)
  return found ?? findPlaywrights()
}

function isProgram(path) {
  try {
    accessSync(path, constants.X_OK)
    return true
  } catch {
    return false
  }
}

/**
 * Imported only when needed, so the earlier choices work without the package. The path is where
 * the browser would be, hence the check that it exists.
 */
async function findPlaywrights() {
  const { chromium } = await import('playwright-core')
  const path = chromium.executablePath()
  return existsSync(path) ? path : undefined
}
