// The page that opens from a phone's home screen: it frames the console, so that signing in and out never leaves the app.

const frame = document.querySelector('iframe')

// The console asks for this name, so it has to be there before the console.
window.name = 'mobile-pwa-container'
const view = window.visualViewport ?? window
view.addEventListener('resize', fitHeight)
fitHeight()

frame?.addEventListener('load', () => document.body.classList.add('is-loaded'))
frame?.addEventListener('load', keepFocus, { once: true })
frame?.setAttribute('src', '../')

navigator.serviceWorker?.register('service-worker.js').then(
  () => console.info('ServiceWorker registration successful!'),
  (error: unknown) => console.error('ServiceWorker registration failed: ', error),
)

/** Above the keyboard, and after the phone has been turned: the console learns neither by itself. */
function fitHeight(): void {
  const height = window.visualViewport?.height ?? window.innerHeight
  if (height > 0) document.documentElement.style.setProperty('--vh', `${height * 0.01}px`)
}

/** Keys go to the console, whatever was tapped. A frame inside it may have them. */
function keepFocus(): void {
  const giveBack = () => document.activeElement !== frame && frame?.contentWindow?.focus()
  frame?.addEventListener('blur', giveBack)
  setInterval(giveBack, 100)
  giveBack()
}
