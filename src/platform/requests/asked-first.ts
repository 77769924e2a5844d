import { whenCalm } from '~/platform/console-state'
import { configurationService } from './configuration-service'

declare global {
  /** What the page's first script has asked for, by address. The client isn't there yet then. */
  var askedFirst: Map<string, FirstAsk> | undefined

  /** What that script finds written down. */
  interface HomeAsk {
    address: string
    hasLogin: boolean
    /** It belongs to what people see a little later. */
    isLate: boolean
    /** It was the same the time before. Others name the present minute, and nobody would want their answers. */
    isUsual: boolean
  }
}

interface FirstAsk {
  headers: Record<string, string>
  /** Nothing when it was refused or didn't come. */
  answer: Promise<Response | undefined>
}

/** The list lies with the login, and goes with it. */
const key = 'homeAsks'
export const forgetFirstAsks = (): void => sessionStorage.removeItem(key)

/** Whatever the page asks for until it is complete, and whether it sends the login along. */
let asks: Map<string, boolean> | undefined = new Map()
/** As it was when it could be read. */
let home: { address: string; askCount: number; asksBefore: string[] } | undefined

/** The home page can be read: the next start asks for the same before any other script has come. */
export function rememberFirstAsks(): void {
  if (!asks || home) return
  home = { address: window.location.href, askCount: asks.size, asksBefore: readStored().map(({ address }) => address) }
  store()
}

void whenCalm().then(() => {
  asks = undefined
  dropFirstAnswers()
})

function note(address: string, names: string[]): void {
  const isOfLogin = names.every((name) => name === 'token' || name === 'Authorization')
  if (!asks || asks.has(address) || !isOfLogin) return
  asks.set(address, names.length > 0)
  // People may leave before everything is there.
  if (home?.address === window.location.href) store()
}

function store(): void {
  const { askCount = 0, asksBefore = [] } = home ?? {}
  const list = [...(asks ?? [])].map(([address, hasLogin], index): HomeAsk => ({
    address,
    hasLogin,
    isLate: index >= askCount,
    // After the first time nobody knows yet.
    isUsual: asksBefore.length === 0 || asksBefore.includes(address),
  }))
  const ofServer = list.filter(({ address }) => address.startsWith(configurationService.getApiUrl()))
  sessionStorage.setItem(key, JSON.stringify(ofServer))
}

function readStored(): HomeAsk[] {
  try {
    return JSON.parse(sessionStorage.getItem(key) ?? '[]')
  } catch {
    return []
  }
}

/** What is asked from now on may have changed. */
export const dropFirstAnswers = (): void => void (globalThis.askedFirst = undefined)

/** The answer to a request that has been sent already, once. Nothing when none has, or with another login. */
export function takeFirstAnswer(address: string, headers: Record<string, string>): FirstAsk['answer'] | undefined {
  note(address, Object.keys(headers))
  const first = globalThis.askedFirst?.get(address)
  if (!first || JSON.stringify(first.headers) !== JSON.stringify(headers)) return undefined
  globalThis.askedFirst?.delete(address)
  return first.answer
}
