// The page that opens from a phone's home screen: it frames the console, so that signing in and out never leaves the app.

const frame = document.querySelector('iframe')

// The console asks for this name, so it has to be there before the console.
window.name = 'mobile-pwa-container'
followView()

frame?.addEventListener('load', () => document.body.classList.add('is-loaded'))
frame?.addEventListener('load', keepFocus, { once: true })
frame?.setAttribute('src', '../')

navigator.serviceWorker?.register('service-worker.js').then(
  () => console.info('ServiceWorker registration successful!'),
  (error: unknown) => console.error('ServiceWorker registration failed: ', error),
)

/** The frame lies where people look, also above the keyboard and after they turn the phone: the console learns neither. */
function followView(): void {
  const view = window.visualViewport
  const fit = () => {
    const { height = window.innerHeight, scale = 1, offsetTop = 0 } = view ?? {}
    if (height === 0) return
    // Whoever zooms in only looks closer.
    const { style } = document.documentElement
    style.setProperty('--vh', `${height * scale * 0.01}px`)
    style.setProperty('--top', `${scale > 1 ? 0 : offsetTop}px`)
  }
  for (const change of ['resize', 'scroll']) view?.addEventListener(change, fit)
  fit()
}

/** Keys go to the console, whatever was tapped. A frame inside it may have them. */
function keepFocus(): void {
  const giveBack = () => document.activeElement !== frame && frame?.contentWindow?.focus()
  frame?.addEventListener('blur', giveBack)
  setInterval(giveBack, 100)
  giveBack()
}
