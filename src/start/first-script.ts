// Runs before anything else, as a file of its own: organisations may forbid scripts inside pages. It can import nothing.
;(() => {
  const { code = '', fonts = '', screens = '' } = document.currentScript?.dataset ?? {}

  sayWhenNothingComes()
  if (opensHome()) {
    fetchAhead(code)
    // The line has nothing to do while the phone reads the libraries.
    const onLoad = ({ target }: Event) => {
      if (!(target instanceof HTMLLinkElement && target.href.includes('/libraries-'))) return
      document.removeEventListener('load', onLoad, { capture: true })
      fetchAhead(fonts)
    }
    document.addEventListener('load', onLoad, { capture: true })
  } else fetchAhead(screens)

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

  /** Until the client has started, nobody else looks after what didn't arrive. */
  function sayWhenNothingComes(): void {
    const hasStarted = () => document.body && !document.querySelector('#console > .first')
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
    const onError = ({ target }: Event) => {
      if (hasStarted()) removeEventListener('error', onError, { capture: true })
      else if (target instanceof HTMLScriptElement && target.type === 'module') sayNothingCame()
      else if (target instanceof HTMLLinkElement && target.rel === 'stylesheet') {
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
})()
