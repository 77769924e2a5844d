// A page of the client has two queries: sign-in pages write theirs before "#!", the client its own behind it.

/** The values of both queries, by their names in small letters: servers differ in how they write them. */
export function readQuery(address: string = window.location.href): Record<string, string | undefined> {
  const pairs = address.split('#').flatMap((part) => [...new URLSearchParams(splitAtQuery(part)[1])])
  return Object.fromEntries(pairs.map(([name, value]) => [name.toLowerCase(), value]))
}

/** The address without these values in either query. The others stay where they are, as they are written. */
export function dropFromQueries(address: string, names: readonly string[]): string {
  const parts = address.split('#').map((part) => {
    const [path, query] = splitAtQuery(part)
    const kept = dropFromQuery(query, names)
    return kept ? `${path}?${kept}` : path
  })
  return parts.join('#')
}

/** Takes values that have been used, or that nobody should copy, out of the page's own address. */
export const clearFromAddress = (names: readonly string[]): void =>
  window.history.replaceState(window.history.state, '', dropFromQueries(window.location.href, names))

export function dropFromQuery(query: string, names: readonly string[]): string {
  const dropped = names.map((name) => name.toLowerCase())
  // As it will be read: "%63oretoken" is one of them, too.
  const isKept = (pair: string) =>
    ![...new URLSearchParams(pair).keys()].some((name) => dropped.includes(name.toLowerCase()))
  return query.split('&').filter(isKept).join('&')
}

/** The page's address without its origin, as sign-in pages take it to lead people back. */
export const getRelativeAddress = (): string => window.location.href.slice(window.location.origin.length)

/** What a login brought with it. It is of no use to the next one, and nobody should find it in an address. */
export const namesOfLogin = ['coretoken', 'cloudtoken', 'instanceaccessguid', 'authorizationcode']

/** What only sign-in pages and outside programs write into an address: with the next load it changes who is signed in. */
const namesOfLaunch = [...namesOfLogin, 'returnurl']

/** An address that somebody else has written, without what would change who is signed in. */
export const withoutLaunch = (address: string): string => dropFromQueries(address, namesOfLaunch)

/**
 * Whether an address only leads to another screen. Whatever else lies at our own site can read the login when it opens in
 * this tab, and a login or code in a query would take the place of this person's.
 */
export function isOnlyScreen(address: string): boolean {
  const { origin, pathname, search } = new URL(address, window.location.href)
  const isClient = pathname === window.location.pathname || pathname === '/console/'
  const isHarmless = (search === '' || search === window.location.search) && withoutLaunch(address) === address
  return origin === window.location.origin && isClient && isHarmless
}

/** The path behind "#!", from its "/" on. */
export const getRoutePath = (): string => splitAtQuery(window.location.hash.replace(/^#!?/, ''))[0]

let destination: string | undefined

/** Where the page is on its way to; nothing while it stays. */
export const getDestination = (): string | undefined => destination

/**
 * Loads a page, this one included. The first call wins, since many requests may find out that a login has ended. With
 * "replace", "back" doesn't return here.
 */
export function loadPage(address: string, how: 'assign' | 'replace' = 'assign'): void {
  if (destination) return
  destination = address
  // The browser may ask people whether they want to leave unsaved work, and they may stay. Or they go back meanwhile.
  const stay = () => (destination = undefined)
  setTimeout(stay, 5000)
  window.addEventListener('popstate', stay, { once: true, capture: true })
  // "Back" would show this page as it was left, also after signing out.
  window.addEventListener('pageshow', ({ persisted }) => persisted && window.location.reload())

  const { href } = new URL(address, window.location.href)
  if (href.split('#')[0] !== window.location.href.split('#')[0]) {
    window.location[how](address)
    return
  }
  // An address that differs only behind "#" loads nothing by itself. It is changed unseen by the router: a screen that
  // opened now would ask the old server with the login of the new one.
  const isNew = how === 'assign' && href !== window.location.href
  window.history[isNew ? 'pushState' : 'replaceState'](null, '', address)
  window.location.reload()
}

function splitAtQuery(part: string): [path: string, query: string] {
  const [path = '', ...query] = part.split('?')
  return [path, query.join('?')]
}
