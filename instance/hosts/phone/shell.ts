/*
 * Stands a phone in the browser, with one iframe for the app and one for the windows that open
 * over it. Clicks, the link form and the window's messages turn into calls on one phone object,
 * and draw paints the state that it is handed. A timer also asks the demo server for push messages
 * and passes them to that object. Starting the app again always goes through openApp, which swaps
 * the app's iframe for a new one.
 */
import { find, inItem } from '../elements'
import { createPhone, type PhoneMessage, type PhoneState } from './phone'

let app = find('app', HTMLIFrameElement)
const page = find('page', HTMLIFrameElement)
const link = find('link', HTMLFormElement)

/** The app's page takes its native side from here. */
const phone = createPhone(localStorage, draw)
// This comes before openApp, so that the object is there when the app's page loads.
Object.assign(window, { phone })
openApp()

find('back', HTMLElement).addEventListener('click', phone.pressBack)
find('restart', HTMLElement).addEventListener('click', () => openApp())
find('done', HTMLElement).addEventListener('click', phone.closeWindow)
find('offline', HTMLElement).addEventListener('change', () => phone.setConnection(!phone.state.isConnected))
link.addEventListener('submit', (event) => {
  event.preventDefault()
  const intent = `orvanti://${btoa(String(new FormData(link).get('url')))}`
  if (phone.state.isAppOpen) phone.openLink(intent)
  else openApp(intent)
})
for (const place of ['messages', 'received']) {
  find(place, HTMLElement).addEventListener('click', ({ target }) => {
    const message = target instanceof HTMLElement ? target.dataset.message : undefined
    if (!message) return
    phone.tapMessage(message)
    if (!phone.state.isAppOpen) openApp()
  })
}
window.addEventListener('message', ({ data, origin, source }) => {
  // Only text from the page in the window's frame counts. The app's own frame is another source,
  // so its messages are dropped.
  if (source === page.contentWindow && typeof data === 'string') phone.hear(data, origin)
})

/** From where on push messages are new. */
let position = ''
setInterval(async () => {
  if (!phone.state.isConnected) return
  const topics = phone.state.topics.join()
  const answer = await fetch(`/demo/phone/messages?topics=${topics}&after=${position}`).catch(() => undefined)
  if (!answer?.ok) return
  const latest: { position: number; messages: PhoneMessage[] } = await answer.json()
  // The next round asks only for what came after this. When a request fails, the position stays,
  // and the same messages are asked for again 1.5 seconds later.
  position = String(latest.position)
  latest.messages.forEach(phone.receiveMessage)
}, 1500)

function openApp(intent?: string): void {
  // A real app forgets this when it is closed, and where people have been.
  sessionStorage.clear()
  // The src goes first, as the clone copies attributes and would otherwise load the old page at
  // once. The variable then has to be found anew, because it still holds the frame that was taken
  // out.
  app.removeAttribute('src')
  app.replaceWith(app.cloneNode())
  app = find('app', HTMLIFrameElement)
  phone.openApp(intent)
  app.src = '/demo/phone/console/'
}

function draw({ isAppOpen, window: over, clipboard, topics, messages, files }: PhoneState): void {
  find('received', HTMLElement).replaceChildren(
    ...messages.map(({ title, text, orvanti }) => {
      const button = Object.assign(document.createElement('button'), { textContent: `${title}: ${text}` })
      button.dataset.message = orvanti
      return button
    }),
  )
  app.hidden = !isAppOpen
  if (!isAppOpen) app.removeAttribute('src')

  find('window', HTMLElement).hidden = !over
  const address = over ? withWayBack(over) : 'about:blank'
  // Setting src loads the page again even if the address is the same, so a redraw for some other
  // reason leaves the window alone.
  if (page.src !== address) page.src = address

  const saved = Object.entries(files).map(([path, content]) => {
    const file = Object.assign(document.createElement('a'), { href: `data:;base64,${content}`, textContent: path })
    file.download = path.split('/').at(-1) ?? ''
    return file
  })
  const notes = [clipboard && `Copied: ${clipboard}`, ...topics.map((topic) => `Hears of ${topic}`), ...saved]
  find('notes', HTMLElement).replaceChildren(...notes.filter((note) => note !== undefined).map((note) => inItem(note)))
}

/** The client that follows a sign-in page finds the app only from a page of the phone's own. */
function withWayBack({ url, speaksToApp }: NonNullable<PhoneState['window']>): string {
  const address = new URL(url)
  if (speaksToApp) address.searchParams.set('ReturnUrl', '/demo/phone/window/')
  return address.href
}
