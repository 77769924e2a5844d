// Runs before anything else, as a file of its own: organisations may forbid scripts inside pages. It can import nothing.
;(() => {
  const { home = '', rest = '', screens = '', tables = '', texts = '' } = document.currentScript?.dataset ?? {}

  // iPhones that stay at iOS 16 have all that the client needs but this.
  URL.canParse ??= (address, base) => {
    try {
      return Boolean(new URL(address, base))
    } catch {
      return false
    }
  }

  // Firefox loses messages that are on their way when people leave. React waits for one before it draws, so the page that
  // "back" shows would stand still. An empty one wakes it.
  if (navigator.userAgent.includes('Firefox')) {
    globalThis.MessageChannel = class extends MessageChannel {
      constructor() {
        super()
        addEventListener('pageshow', ({ persisted }) => persisted && this.port2.postMessage(null))
      }
    }
  }

  /** A phone reads the libraries for a while, and the line has nothing to do. */
  const whenLineIsFree = new Promise<void>((resolve) => {
    const onLoad = ({ target }: Event) => {
      if (target instanceof HTMLLinkElement && target.href.includes('/libraries-')) resolve()
    }
    document.addEventListener('load', onLoad, { capture: true })
  })

  sayWhenNothingComes()
  if (opensHome()) {
    fetchAhead(home)
    askFirst()
    void whenLineIsFree.then(() => fetchAhead(rest))
  } else {
    fetchAhead(screens)
    if (!location.hash.startsWith('#!/browse')) fetchAhead(tables)
  }
  fetchTexts()

  /** Whoever opens the home page sees its places at once, in the colours that it had last time. */
  function opensHome(): boolean {
    try {
      const isHome = /^(#!\/?(browse(\/home)?)?)?(\?|$)/.test(location.hash)
      const isSignedIn = sessionStorage.getItem('loginDetails') || /token=/i.test(location.search)
      const look: Record<string, string> | null = JSON.parse(localStorage.getItem('homeLook') ?? 'null')
      if (!isHome || !isSignedIn || !(look || location.hash.includes('browse'))) return false
      const { dataset, style } = document.documentElement
      dataset.opens = 'home'
      for (const [name, value] of Object.entries(look ?? {})) style.setProperty(name, value)
      return true
    } catch {
      // Browsers may keep their storage closed. The splash is fine too.
      return false
    }
  }

  /** Asks for files that the client will need, so that they needn't wait for each other. */
  function fetchAhead(files: string): void {
    const kinds = { js: { rel: 'modulepreload' }, css: { as: 'style' }, woff2: { as: 'font' } }
    for (const href of files.split(' ').filter(Boolean)) {
      const link = Object.assign(document.createElement('link'), { rel: 'preload', crossOrigin: '', href })
      const [, ending] = /\.(js|css|woff2)$/.exec(href) ?? []
      document.head.append(Object.assign(link, kinds[ending as keyof typeof kinds]))
    }
  }

  /** The employee app speaks the person's language. Its file comes beside the code, from the address that the client uses. */
  function fetchTexts(): void {
    try {
      const language: string = JSON.parse(localStorage.getItem('ownLanguage') ?? '""')
      const isSpoken = document.documentElement.dataset.opens === 'home' || location.hash.includes('browse')
      if (!texts || !isSpoken || !language || language === 'en') return
      const link = Object.assign(document.createElement('link'), { rel: 'preload', as: 'fetch', crossOrigin: '' })
      document.head.append(Object.assign(link, { fetchPriority: 'low', href: texts.replace('*', language) }))
    } catch {
      // The client will ask by itself.
    }
  }

  /**
   * Asks for the data that the home page has asked for each time, and keeps the answers for the client. The configuration
   * comes first: the login may only go to the organisation's server, whose address can have changed.
   */
  function askFirst(): void {
    const answers: typeof askedFirst = (globalThis.askedFirst = new Map())
    // By then they are out of date.
    setTimeout(() => answers.clear(), 30_000)

    const askAll = (configuration: string) => {
      const server = new URL(JSON.parse(configuration).apiUrl || location.origin).origin
      const login = readLogin()
      if (!login) return
      const ask = ({ address, hasLogin }: HomeAsk) => {
        const headers = hasLogin ? login : {}
        const answer = fetch(address, { headers, signal: AbortSignal.timeout(10_000) })
          .then(async (response) => (response.ok ? new Response(await response.text(), response) : undefined))
          .catch(() => undefined)
        answers.set(address, { headers, answer })
      }
      const asks: HomeAsk[] = JSON.parse(sessionStorage.getItem('homeAsks') ?? '[]')
      const usual = asks.filter(({ address, isUsual }) => isUsual && new URL(address).origin === server)
      usual.filter(({ isLate }) => !isLate).forEach(ask)
      void whenLineIsFree.then(() => usual.filter(({ isLate }) => isLate).forEach(ask))
    }

    // `fetch` would hand out its answer in several steps, each of which waits while the phone reads the libraries.
    const request = new XMLHttpRequest()
    const address = new URL('config.json', document.baseURI).href
    const answer = new Promise<Response | undefined>((resolve) => {
      request.addEventListener('loadend', () => {
        const { status, responseText } = request
        if (status !== 200) return resolve(undefined)
        try {
          askAll(responseText)
        } catch {
          // The client will ask by itself.
        }
        resolve(new Response(responseText))
      })
    })
    answers.set(address, { headers: {}, answer })
    request.open('GET', address)
    request.timeout = 10_000
    request.send()
  }

  /** The header that proves who asks. Nothing when it has run out, or will soon: the client then gets another. */
  function readLogin(): Record<string, string> | undefined {
    const { session_token: token, brenvale_tokens: tokens } = JSON.parse(
      atob(sessionStorage.getItem('loginDetails') ?? ''),
    )
    const proof: string | undefined = tokens?.accessToken ?? token
    if (!proof || readExpiry(proof) * 1000 < Date.now() + 120_000) return undefined
    return tokens?.accessToken ? { Authorization: `Bearer ${proof}` } : { token: proof }
  }

  function readExpiry(token: string): number {
    try {
      const claims = token.split('.')[1]?.replaceAll('-', '+').replaceAll('_', '/') ?? ''
      return JSON.parse(atob(claims)).exp ?? Infinity
    } catch {
      // Not every kind says when.
      return Infinity
    }
  }

  /** Until the client has started, nobody else looks after what didn't arrive. */
  function sayWhenNothingComes(): void {
    // While the page itself is still on its way, the splash may not be there yet.
    const hasStarted = () => document.readyState !== 'loading' && !document.querySelector('#console > .first')
    const askAgain = (styles: Element) => styles.replaceWith(styles.cloneNode())
    const sayNothingCame = () => {
      if (hasStarted()) return clearInterval(timer)
      // The browser shows nothing at all while it waits for styles. New ones hold nothing up.
      document.querySelectorAll<HTMLLinkElement>('link[rel=stylesheet]').forEach((one) => one.sheet ?? askAgain(one))
      const message = document.getElementById('nothing-came')
      if (message) message.style.visibility = 'visible'
    }
    const timer = setInterval(sayNothingCame, 20_000)
    let pause = 250
    const longestPause = 10_000
    let isLost = false
    const onError = ({ target }: Event) => {
      if (hasStarted()) removeEventListener('error', onError, { capture: true })
      else if (target instanceof HTMLScriptElement && target.type === 'module') {
        sayNothingCame()
        if (!isLost) setTimeout(loadAnew, 2000, target.src)
        isLost = true
      } else if (target instanceof HTMLLinkElement && target.rel === 'stylesheet') {
        pause = Math.min(pause * 2, longestPause)
        setTimeout(askAgain, pause, target)
      }
    }
    addEventListener('error', onError, { capture: true })
    addEventListener('submit', (event) => {
      if (!(event.target instanceof HTMLElement && event.target.id === 'nothing-came')) return
      // Without this script the form does nearly the same.
      event.preventDefault()
      location.reload()
    })
  }

  /** Nothing of anybody's is in the page yet, so it may begin anew by itself. Once: what is lost twice may be broken. */
  async function loadAnew(lostScript: string): Promise<void> {
    const [visit] = performance.getEntriesByType('navigation') as PerformanceNavigationTiming[]
    if (visit?.type === 'reload') return
    const answer = await fetch(lostScript, { method: 'HEAD', cache: 'no-store' }).catch(() => undefined)
    if (answer && answer.status < 500) location.reload()
    else setTimeout(loadAnew, 10_000, lostScript)
  }
})()
