// Installs what is missing, so that `npm start` and `npm test` work on a fresh clone. Runs before anything is
// installed, so it uses nothing but Node.
import { spawnSync } from 'node:child_process'
import { createHash } from 'node:crypto'
import { existsSync, readFileSync, writeFileSync } from 'node:fs'

const run = (command, ...values) =>
  spawnSync(command, values, { stdio: 'inherit', shell: process.platform === 'win32' }).status === 0

const isDebianRoot = process.getuid?.() === 0 && existsSync('/etc/debian_version')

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
  console.log('Installing Chromium for the tests …')
  if (isDebianRoot) {
    run('apt-get', 'update')
    run('apt-get', 'install', '-y', 'chromium')
  }
  if (!(await findChromium())) run('npx', 'playwright-core', 'install', 'chromium')
  if (await findChromium()) return
  stop('The tests need Chromium. Install it, or name its program: CHROMIUM=/path/to/chromium npm test')
}

/** Journeys in Safari's engine are left out where it can't be had, so nobody waits for a server that doesn't answer. */
async function installWebKit() {
  const { findWebKit } = await import('./webkit.mjs')
  if (findWebKit() || !isDebianRoot) return
  console.log('Installing WebKit for the tests …')
  const settings = ['Acquire::Retries=0', 'Acquire::http::Timeout=3', 'APT::Update::Error-Mode=any']
  const isAnswered = run('apt-get', ...settings.map((setting) => `--option=${setting}`), 'update')
  if (isAnswered) run('apt-get', 'install', '-y', 'webkit2gtk-driver', 'xvfb')
}

function stop(message) {
  console.error(message)
  process.exit(1)
}
