// Installs what is missing, so that `npm start` and `npm test` work on a fresh clone. Runs before anything is
// installed, so it uses nothing but Node.
import { spawnSync } from 'node:child_process'
import { createHash } from 'node:crypto'
import { existsSync, readFileSync, writeFileSync } from 'node:fs'

const run = (command, ...values) =>
  spawnSync(command, values, { stdio: 'inherit', shell: process.platform === 'win32' }).status === 0

requireNode()
installPackages()
if (process.argv.includes('--browser')) {
  await installChromium()
  await installWebKit()
}

function requireNode() {
  const [major, minor] = process.versions.node.split('.').map(Number)
  if (major > 20 || (major === 20 && minor >= 19)) return
  stop(`This needs Node 20.19 or newer; here is ${process.versions.node}. https://nodejs.org has it.`)
}

function installPackages() {
  const mark = 'node_modules/.installed'
  const wanted = createHash('sha256').update(readFileSync('package-lock.json')).digest('hex')
  if (existsSync(mark) && readFileSync(mark, 'utf8') === wanted) return
  console.log('Installing packages …')
  if (!run('npm', 'ci', '--no-audit', '--no-fund')) stop('The packages could not be installed; npm says why above.')
  writeFileSync(mark, wanted)
}

async function installChromium() {
  const { findChromium } = await import('./chromium.mjs')
  if (await findChromium()) return
  installFromDebian(['chromium'])
  if (!(await findChromium())) run('npx', 'playwright-core', 'install', 'chromium')
  if (await findChromium()) return
  stop('The tests need Chromium. Install it, or name its program: CHROMIUM=/path/to/chromium npm test')
}

/** Journeys in Safari's engine are left out where it can't be had, so nobody waits long for it. */
async function installWebKit() {
  const { findWebKit } = await import('./webkit.mjs')
  if (findWebKit()) return
  installFromDebian(['webkit2gtk-driver', 'xvfb'], ['-o', 'Acquire::Retries=0', '-o', 'Acquire::http::Timeout=10'])
}

function installFromDebian(packages, settings = []) {
  if (process.getuid?.() !== 0 || !existsSync('/etc/debian_version')) return
  console.log(`Installing ${packages.join(' and ')} …`)
  run('apt-get', ...settings, 'update')
  run('apt-get', ...settings, 'install', '-y', ...packages)
}

function stop(message) {
  console.error(message)
  process.exit(1)
}
