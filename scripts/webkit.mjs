import { existsSync, readdirSync } from 'node:fs'
import { delimiter, join } from 'node:path'

/** Safari's engine, as Linux has it: who drives it, its browser, and a screen for machines that have none. */
export function findWebKit() {
  const driver = findOnPath('WebKitWebDriver')
  const browser = findBrowser()
  const screen = findOnPath('Xvfb')
  return driver && browser && screen ? { driver, browser, screen } : undefined
}

const findOnPath = (name) =>
  (process.env.PATH ?? '')
    .split(delimiter)
    .map((folder) => join(folder, name))
    .find(existsSync)

/** It lies among the system's libraries, which each system keeps elsewhere. */
const findBrowser = () =>
  ['/usr/lib', '/usr/lib64', '/usr/libexec']
    .filter(existsSync)
    .flatMap((root) =>
      ['', ...readdirSync(root).filter((name) => name.endsWith('-linux-gnu'))].map((name) => join(root, name)),
    )
    .map((folder) => join(folder, 'webkit2gtk-4.1/MiniBrowser'))
    .find(existsSync)
