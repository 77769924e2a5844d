/**
 * Plays one channel over the playlist API, as the parameters in the hash of the address ask. The
 * steps at the top run once and in order: find the channel, read its playlist, then lay out one
 * zone for each part of the template, or a single zone over the whole page. From there each zone
 * runs its own `play` loop, which reads the active items again before it shows the next one. The
 * functions share `screen`, `playlist` and `deviceTemplate`.
 */
const asked = new URLSearchParams(location.hash.split('?')[1])
const screen = document.querySelector('main')

const read = async (path) => {
  const answer = await fetch(path, { headers: { token: asked.get('accessToken') ?? '' } })
  // At the top of the module this error ends everything, so the page around gets no message. In
  // `play` it is caught and counts as an empty list.
  if (!answer.ok) throw new Error(`${path}: ${answer.status}`)
  return answer.json()
}

/**
 * The device is asked for its channel only when the address names none.
 */
const channelId = asked.get('appid') ?? (await read(`/app/pwa/devices/${asked.get('deviceguid')}`)).channelId
const playlist = `/api/v3/channelplaylist/${channelId}`
const { deviceTemplate, totalItems } = await read(playlist)
const target = deviceTemplate?.layouts?.[0]?.targets?.[0]

if (totalItems === 0) say(screen, asked.get('nocontentmessage') ?? '')
else if (target) target.zones.forEach((place) => play(zoneAt(place, target), place.zoneId))
else play(zoneAt({ xPosition: 0, yPosition: 0, width: 1, height: 1 }, { width: 1, height: 1 }))

// Whoever shows this page waits for it.
const around = document.referrer ? new URL(document.referrer).origin : location.origin
parent.postMessage({ message: 'orvantiAppReady' }, around)

/**
 * Turns lengths into shares of the whole: 480 of a width of 1920 is 25%. The single zone passes 1
 * of 1 and so fills the page.
 */
function zoneAt({ zoneId, xPosition, yPosition, width, height, zIndex = 0 }, whole) {
  const zone = document.createElement('section')
  const share = (length, all) => `${(length / all) * 100}%`
  Object.assign(zone.style, {
    left: share(xPosition, whole.width),
    top: share(yPosition, whole.height),
    width: share(width, whole.width),
    height: share(height, whole.height),
    zIndex,
  })
  if (deviceTemplate?.zones.some((one) => one.zoneId === zoneId && one.type === 'ticker')) zone.className = 'ticker'
  screen.append(zone)
  return zone
}

/** One thing after the other, for as long as the page is there. Each time it asks what is on now. */
async function play(zone, zoneId, place = 0) {
  if (deviceTemplate?.zones.some((one) => one.zoneId === zoneId && one.locked)) return showTime(zone)
  const query = zoneId ? `?zoneIds=${encodeURIComponent(zoneId)}` : ''
  // A failed read and an empty list end alike: there is no item at `place`, and the zone tries
  // again from the front after 30 seconds.
  const { items = [] } = await read(`${playlist}/activeitems${query}`).catch(() => ({}))
  // The list may have become shorter since `place` was worked out: place 2 in a list of two is
  // item 0.
  const item = items[place % items.length]
  if (!item) {
    setTimeout(play, 30_000, zone, zoneId)
    return
  }
  // What the item says itself goes before what it inherits, and a missing or zero duration falls
  // through to 8 seconds in the end. A video heeds only its own duration; without one it plays to
  // its end, whatever it inherits.
  const { playoutSchedule: own = {}, inheritedPlayoutProperties: inherited = {} } = item
  const next = () => play(zone, zoneId, (place + 1) % items.length)
  const shown = draw(item, own.aspectRatio || inherited.aspectRatio)
  zone.replaceChildren(shown)
  if (items.length === 1 && item.type !== 'video') return
  if (item.type === 'video' && !own.duration) {
    shown.addEventListener('ended', next)
    shown.addEventListener('error', () => setTimeout(next, 5000))
  } else setTimeout(next, (own.duration || inherited.duration || 8) * 1000)
}

/** Comes with the template. */
function showTime(zone) {
  const time = new Date().toLocaleTimeString([], { hour: '2-digit', minute: '2-digit' })
  zone.replaceChildren()
  say(zone, time)
  // Draws itself again every 10 seconds, so the minute changes at most that much late.
  setTimeout(showTime, 10_000, zone)
}

function draw({ type, name, contentURL = '', contentDescription = '' }, aspectRatio) {
  const tags = { image: 'img', video: 'video', html_text: 'p' }
  const element = document.createElement(tags[type] ?? 'iframe')
  const fits = { uniform: 'contain', fill: 'fill', none: 'none' }
  element.style.objectFit = fits[aspectRatio] ?? 'cover'
  if (type === 'html_text') {
    element.textContent = contentDescription || name
    return element
  }
  if (type === 'video') Object.assign(element, { autoplay: true, muted: true, playsInline: true })
  if (type !== 'image' && type !== 'video') element.sandbox = 'allow-scripts'
  element.title = name
  // Files addressed at localhost are fetched from wherever this page came from, so they load on
  // other machines too. Other addresses stay as they are.
  element.src = contentURL.replace('http://localhost/', `${location.origin}/`)
  return element
}

function say(place, text) {
  const words = document.createElement('p')
  words.textContent = text
  place.append(words)
}
