import type { KioskHost, Listener } from '~/platform/hosts/kiosk-host'
import type { TokenSet } from '~/platform/session/login-record'

/** Somebody whose code can be scanned. */
export interface ExpectedGuest {
  name: string
  email: string
  title: string
  startAt: string
  /** What the code says. */
  code: string
  /** The code itself, as SVG. */
  picture: string
}

/** What can be seen of the tablet. */
export interface TabletState {
  hasLine: boolean
  hasPrinter: boolean
  /** The newest first, as addresses of pictures. */
  badges: string[]
  notes: string[]
}

interface Settings {
  backgroundColor: string
  printBadge: string
  printBadgePhoto: boolean
  checkinTitle: string
  checkinDescription: string
  notifyTitle: string
  notifyDescription: string
  welcomeTitle: string
  welcomeDescription: string
}

type Page = Window & { fetch: typeof fetch }

/** The program on a reception's tablet, as far as the client can tell. */
export function createTablet(place: string, onChange: (state: TabletState) => void) {
  const state: TabletState = { hasLine: true, hasPrinter: true, badges: [], notes: [] }
  const settings: Settings = {
    backgroundColor: '',
    printBadge: 'auto',
    printBadgePhoto: true,
    checkinTitle: 'You’re checked in',
    checkinDescription: 'Have a seat by the window.',
    notifyTitle: 'We’re asking your host',
    notifyDescription: 'Please have a seat. Once they have answered, come back here to check in.',
    welcomeTitle: 'Good to see you here',
    welcomeDescription: 'Tell us you’ve arrived. We’ll call your host.',
  }
  const listeners: { [Name in keyof Settings]?: Listener<Settings[Name]>[] } = {}
  let tokens: TokenSet | undefined

  const show = (changes: Partial<TabletState>) => onChange(Object.assign(state, changes))
  const note = (text: string) => show({ notes: [`${new Date().toLocaleTimeString()} ${text}`, ...state.notes] })

  function follow<Name extends keyof Settings>(name: Name) {
    return (listener: Listener<Settings[Name]>) => {
      const others: Listener<Settings[Name]>[] = listeners[name] ?? []
      Object.assign(listeners, { [name]: [...others, listener] })
      listener(read(name))
    }
  }
  /** Without a printer nobody is promised a badge. */
  const read = <Name extends keyof Settings>(name: Name): Settings[Name] =>
    name === 'printBadge' && !state.hasPrinter ? ('none' as Settings[Name]) : settings[name]
  function tell<Name extends keyof Settings>(name: Name): void {
    listeners[name]?.forEach((listener) => listener(read(name)))
  }

  async function logIn(): Promise<TokenSet> {
    if (!state.hasLine) throw new TypeError('Offline')
    const answer = await fetch(`/demo/kiosk/login?place=${place}`, { method: 'POST' })
    tokens = await answer.json()
    note('has a new login')
    return tokens as TokenSet
  }

  const host: KioskHost = {
    getGuestInfo: () => ({ state: 'guests.visitors.kiosk' }),
    notifyOnLoad: () => note('shows the client'),
    onError: () => note('hears that the client can’t go on'),
    getAuthenticationClient: () => ({ getTokens: async () => tokens ?? logIn() }),
    getBrenvaleTokens: () => tokens,
    requestBrenvaleTokens: logIn,
    onBrenvaleTokensRefreshed: (next) => (tokens = next),
    printBadge(content) {
      if (!state.hasPrinter) return note('has no printer for a badge')
      show({ badges: [content.replace('base64://', 'data:image/png;base64,'), ...state.badges] })
    },
    getApi: () => ({
      getPlaybackContext: () => 'playing',
      PLAYBACKCONTEXT: { SCREENSHOT: 'screenshot', THEME: 'theme', THEMESCREENSHOT: 'screenshot of a theme' },
      getConfig: () => ({ properties: { 'network.guid': place } }),
    }),
    subscribeToBackgroundColor: follow('backgroundColor'),
    subscribeToPrintBadge: follow('printBadge'),
    subscribeToPrintBadgePhoto: follow('printBadgePhoto'),
    subscribeToCheckinTitle: follow('checkinTitle'),
    subscribeToCheckinDescription: follow('checkinDescription'),
    subscribeToNotifyTitle: follow('notifyTitle'),
    subscribeToNotifyDescription: follow('notifyDescription'),
    subscribeToWelcomeTitle: follow('welcomeTitle'),
    subscribeToWelcomeDescription: follow('welcomeDescription'),
  }

  return {
    state,
    host,
    /** Lies between a page of the client and the line. */
    passLine(page: Page): void {
      const { fetch: ask } = page
      page.fetch = (...request) => (state.hasLine ? ask(...request) : Promise.reject(new TypeError('Offline')))
    },
    settle<Name extends keyof Settings>(name: Name, value: Settings[Name]): void {
      settings[name] = value
      tell(name)
    },
    setLine: (hasLine: boolean) => show({ hasLine }),
    setPrinter(hasPrinter: boolean): void {
      show({ hasPrinter })
      tell('printBadge')
    },
    /** A real one starts without listeners. */
    restart: () => Object.keys(listeners).forEach((name) => Reflect.deleteProperty(listeners, name)),
  }
}
