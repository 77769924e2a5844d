/*
 * Makes the tab act as a display that keeps asking the server what it should be. `askForNews` gets
 * the player's state and either draws its code or hands the programme to the screen, while
 * `report` sends the status at a slower pace. Both depend on one `state` object, which the buttons
 * at the foot of the page change to imitate a fault, a display that is off or a cut line.
 */
import { createScreen } from './screen.js'

const secondsBetweenNews = 1.5
const secondsBetweenReports = 5

/** Makes the tab a display of its own, also after a reload: it waits with a code, and plays once it is registered. */
export function runDisplay(place) {
  const address = `/app/pwa/players/${findId()}`
  let link = new URLSearchParams(location.search).get('link')
  const screen = createScreen(place, 'Nothing is published to this display yet.')
  // `shownCode` has three meanings: undefined before the first answer, an empty string while no
  // code is shown, and otherwise the code on the page.
  const state = { status: 'Online', isCut: false, shownCode: undefined, resetAt: undefined }

  async function askForNews() {
    const answer = await fetch(link ? `${address}?link=${encodeURIComponent(link)}` : address).catch(() => undefined)
    // Checked after the wait as well as before it, because a button may have been pressed while
    // the request was under way. Such a late answer is dropped.
    if (!answer?.ok || state.isCut || state.status === 'Offline') return
    // It registers the display once. Whoever ends that wants to see a code.
    if (link) history.replaceState(null, '', location.pathname)
    // Forgotten only after a good answer, so that a failed request tries again with the link.
    link = null
    const { code, serialNumber, name, resetAt, programme } = await answer.json()
    // The first answer only sets the mark to compare with. A later answer with another `resetAt`
    // reloads the page; one without it doesn't.
    if (state.shownCode === undefined) state.resetAt = resetAt
    else if (resetAt && resetAt !== state.resetAt) return location.reload()

    if (code && code !== state.shownCode) {
      screen.stop()
      showCode(place, code, serialNumber)
    }
    if (programme) {
      // What it has become is to be seen on the other side at once.
      if (state.shownCode !== '') {
        // Reached on the first answer or when a code was on until now, so the page is cleared and
        // reported once, not at each round of news.
        place.replaceChildren()
        void report()
      }
      screen.follow(programme)
    }
    document.title = name ?? 'Player'
    state.shownCode = code ?? ''
  }

  const report = () =>
    fetch(address, {
      method: 'POST',
      headers: { 'Content-Type': 'application/json' },
      body: JSON.stringify({
        status: state.status,
        error: state.status === 'Failed' ? 'The picture is <b>upside down</b>.' : undefined,
      }),
    }).catch(() => {})

  const isTalking = () => !state.isCut && state.status !== 'Offline'
  const keepDoing = (work, seconds) => setInterval(() => isTalking() && void work(), seconds * 1000)
  // An interval waits a full period before its first run, so the first question is asked by hand.
  void askForNews()
  keepDoing(askForNews, secondsBetweenNews)
  keepDoing(report, secondsBetweenReports)

  const switchTo = (status) => (isOn) => {
    state.status = isOn ? status : 'Online'
    document.body.classList.toggle('off', state.status === 'Offline')
    // While the status is 'Offline' the interval sends nothing, so this report is the one that
    // tells the server about it. With the line cut, even this stays away.
    if (!state.isCut) void report()
  }
  drawButtons([
    ['Switch off', 'Switch on', switchTo('Offline')],
    ['Report a fault', 'Mend the fault', switchTo('Failed')],
    ['Cut the line', 'Join the line', (isOn) => (state.isCut = isOn)],
  ])
}

/** Nobody else may guess it. Browsers make ids themselves only on https pages. */
function findId() {
  // Session storage outlives a reload but belongs to one tab, so a second tab opened afresh
  // becomes another player.
  const known = sessionStorage.getItem('player')
  if (known) return known
  const numbers = crypto.getRandomValues(new Uint8Array(16))
  // Sixteen bytes make 32 hexadecimal digits. The padding keeps the length fixed: 7 becomes "07".
  const id = [...numbers].map((number) => number.toString(16).padStart(2, '0')).join('')
  sessionStorage.setItem('player', id)
  return id
}

function showCode(place, code, serialNumber) {
  const isOnlyHere = ['127.0.0.1', 'localhost'].includes(location.hostname)
  const add = (tag, text, around) => {
    const element = document.createElement(tag)
    element.textContent = text
    around.append(element)
    return element
  }
  const page = document.createElement('div')
  page.className = 'waiting'
  const words = add('div', '', page)
  add('h1', 'Add this display', words)
  add('p', 'Point your phone at the code, or type it in the console under “Displays”.', words)
  // "ABC234" is shown as "ABC 234", and its label is "A B C 2 3 4", so that a screen reader spells
  // it instead of trying a word.
  add('output', `${code.slice(0, 3)} ${code.slice(3)}`, words).setAttribute('aria-label', [...code].join(' '))
  add('small', `Serial number ${serialNumber}`, words)
  if (isOnlyHere) {
    const note = add('small', 'Phones can’t reach this address. Start the demo with ', words)
    add('code', 'npm start -- --host', note)
    note.append(' and open this page at the address that it names.')
  }
  const link = add('a', '', page)
  link.href = `/console/#!/devices/register?code=${code}`
  link.target = '_blank'
  const picture = add('img', '', link)
  picture.src = `/app/pwa/codes/${code}`
  picture.alt = 'Register this display'
  place.replaceChildren(page)
}

/** What can happen to a display. Each button takes back what it has done. */
function drawButtons(actions) {
  const bar = document.createElement('footer')
  const buttons = actions.map(([begin, end, change]) => {
    const button = document.createElement('button')
    let isOn = false
    button.textContent = begin
    button.addEventListener('click', () => {
      isOn = !isOn
      button.textContent = isOn ? end : begin
      change(isOn)
    })
    return button
  })
  bar.append(...buttons)
  document.body.append(bar)
}
