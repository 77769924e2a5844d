import { type CodeLoader, loadCode } from '~/platform/code-loader'
import { fetchInTime } from '~/platform/requests/fetch-in-time'
import { loadPage } from './page-address'

/** The screens whose code once didn't come. */
const missing = new Set<() => Promise<unknown>>()

/**
 * Loads the code of the screen at an address. After a release the server no longer has what an open page still needs of
 * its own build: the new one then opens at that address. Without a connection this rejects, and the next try opens a
 * fresh page, since not every browser asks again for code that it didn't get.
 */
export async function loadScreenCode<Code>(load: CodeLoader<Code>, address: string): Promise<Code> {
  if (missing.has(load) && (await askForBuild())) return leaveFor(address)
  try {
    return await codeInTime(loadCode(load), address)
  } catch (failure) {
    if (await openNewBuild(address)) return untilGone
    missing.add(load)
    throw failure
  }
}

/** Opens the build that the server hands out now, if it is another than this page's. Answers whether it is. */
export async function openNewBuild(address: string, mayLeave = () => true): Promise<boolean> {
  const build = await askForBuild()
  // A cache on the way may go on handing out the old page. It is left only once for the same build.
  if (!build || build === readBuild(document) || build === sessionStorage.getItem(openedKey)) return false
  if (!mayLeave()) return true
  sessionStorage.setItem(openedKey, build)
  void leaveFor(address)
  return true
}

const openedKey = 'openedBuild'

/** The build that the server hands out now; nothing while it can't be reached. */
export async function askForBuild(): Promise<string | undefined> {
  try {
    // Nor should the browser open the old page from its own memory.
    const answer = await fetchInTime(window.location.pathname, { cache: 'reload' })
    return readBuild(new DOMParser().parseFromString(await answer.text(), 'text/html'))
  } catch {
    return undefined
  }
}

/** Each build names its first script by what is in it. */
const readBuild = (page: Document): string | undefined =>
  page.querySelector('script[type=module][src]:not([async])')?.getAttribute('src') ?? undefined

/**
 * Milliseconds that code may take, since browsers themselves wait for minutes. While developing it is compiled when
 * somebody first asks for it, which takes long on a busy machine. Tests wait as long as it takes.
 */
export const patienceForCode = { development: 60_000, test: 600_000 }[import.meta.env.MODE] ?? 20_000

/** For whatever needs code before a screen can open. */
export function codeInTime<Code>(code: Promise<Code>, screen: string): Promise<Code> {
  return new Promise((resolve, reject) => {
    const giveUp = () =>
      reject(new TypeError(`The code of ${screen} didn’t come in ${patienceForCode / 1000} seconds.`))
    const limit = setTimeout(giveUp, patienceForCode)
    code.then(resolve, reject).finally(() => clearTimeout(limit))
  })
}

function leaveFor(address: string): Promise<never> {
  loadPage(address)
  return untilGone
}

/** Nothing goes on here any more. */
const untilGone = new Promise<never>(() => {})
