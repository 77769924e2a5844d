import { button, find, inItem } from '../elements'
import { createCamera } from './camera'
import { createTablet, type ExpectedGuest, type TabletState } from './tablet'

const place = document.body.dataset.place ?? ''
const camera = createCamera()
const tablet = createTablet(place, draw)
let app = find('app', HTMLIFrameElement)

/** The client's page takes from here what a real tablet has. */
Object.assign(window, {
  tablet: {
    host: tablet.host,
    connect(page: Window & { fetch: typeof fetch }): void {
      tablet.passLine(page)
      camera.connect(page)
    },
  },
})
restart()
void listGuests()
setInterval(listGuests, 10_000)

onClick('restart', restart)
onClick('end', () => void fetch(`/demo/kiosk/logout?place=${place}`, { method: 'POST' }))
onClick('turn', () => {
  document.body.classList.toggle('lying')
  fit()
})
onSwitch('line', tablet.setLine)
onSwitch('printer', tablet.setPrinter)
onSwitch('camera', camera.setCamera)
onSwitch('photo', (isOn) => tablet.settle('printBadgePhoto', isOn))
const printing = find('printing', HTMLSelectElement)
printing.addEventListener('change', () => tablet.settle('printBadge', printing.value))
const building = find('place', HTMLSelectElement)
building.addEventListener('change', () => building.form?.submit())
window.addEventListener('resize', fit)
fit()

function restart(): void {
  tablet.restart()
  app.removeAttribute('src')
  app.replaceWith(app.cloneNode())
  app = find('app', HTMLIFrameElement)
  app.src = '/demo/kiosk/console/'
}

/** The client sees the tablet's own size. On a smaller screen it is shown smaller, on a phone above what belongs to it. */
function fit(): void {
  const [width, height] = document.body.classList.contains('lying') ? [1280, 800] : [800, 1280]
  const beside = window.innerWidth < 668 ? 48 : 400
  const scale = Math.min(1, (window.innerHeight - 48) / height, (window.innerWidth - beside) / width)
  document.body.style.setProperty('--scale', String(Math.max(scale, 0.25)))
}

async function listGuests(): Promise<void> {
  const answer = await fetch(`/demo/kiosk/guests?place=${place}`)
  const guests: ExpectedGuest[] = await answer.json()
  find('guests', HTMLElement).replaceChildren(...guests.map(drawGuest))
}

function drawGuest(guest: ExpectedGuest): HTMLElement {
  const time = new Date(guest.startAt).toLocaleTimeString([], { hour: '2-digit', minute: '2-digit' })
  const words = Object.assign(document.createElement('span'), { textContent: `${time} ${guest.name}, ${guest.email}` })
  // Some come twice a day.
  const who = `${guest.name} (${guest.title})`
  const item = document.createElement('li')
  item.append(
    words,
    button('Scan', `Scan code of ${who}`, () => scan(guest.code)),
    button('Hold up', `Hold up code of ${who}`, () => camera.holdUp(guest.picture)),
    button('Look in', `Look in as ${who}`, () => camera.showPerson(guest.name)),
  )
  return item
}

/** A hand scanner types what it reads, and ends with Enter. */
function scan(text: string): void {
  const page = app.contentWindow as (Window & typeof globalThis) | null
  if (!page) return
  for (const key of [...text, 'Enter']) {
    const target = page.document.activeElement ?? page.document.body
    for (const type of ['keydown', 'keyup']) {
      target.dispatchEvent(new page.KeyboardEvent(type, { key, bubbles: true, cancelable: true }))
    }
  }
}

function draw({ badges, notes }: TabletState): void {
  const pictures = badges.map((src) => Object.assign(document.createElement('img'), { src, alt: 'A badge' }))
  find('tray', HTMLElement).replaceChildren(...pictures.map((picture) => inItem(picture)))
  find('notes', HTMLElement).replaceChildren(...notes.slice(0, 8).map((note) => inItem(note)))
}

function onClick(id: string, act: () => void): void {
  find(id, HTMLElement).addEventListener('click', act)
}

function onSwitch(id: string, act: (isOn: boolean) => void): void {
  const box = find(id, HTMLInputElement)
  box.addEventListener('change', () => act(box.checked))
}
