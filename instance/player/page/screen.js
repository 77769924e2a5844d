/** Plays channels in a part of the page. `follow` takes what is on at the moment, as often as there is news. */
export function createScreen(place, emptyText) {
  let programme
  // Has no id, so the first `follow` finds no channel that is on already and begins one.
  let shown = { zones: [] }

  function begin(channel) {
    // The old zones have to stop before their sections go. A timer left running would still call
    // `next`, and could pass on a channel that nobody sees any more.
    shown.zones.forEach((zone) => zone.stop())
    place.replaceChildren()
    if (!channel || isEmpty(channel)) say(place, programme.reason ?? emptyText)
    shown = { id: channel?.id, look: lookOf(channel), zones: (channel?.zones ?? []).map(startZone) }
    // Comes after `shown` is set, because the pressed button is found by comparing with
    // `shown.id`.
    drawChoice()
    drawNotices()
  }

  /** Over what plays, all at once. */
  function drawNotices() {
    // Takes the old band away first, so this can be called for new notices while the zones play
    // on.
    place.querySelector('aside')?.remove()
    const { notices = [] } = programme
    if (notices.length === 0) return
    const band = document.createElement('aside')
    for (const { title, text, isCritical } of notices) {
      const notice = document.createElement('p')
      const name = document.createElement('strong')
      name.textContent = title
      notice.className = isCritical ? 'critical' : ''
      notice.append(name, ' ', text)
      band.append(notice)
    }
    place.append(band)
  }

  /** Once all of a channel has been on, the next one has its turn. */
  function passOn() {
    const { channels, isBrowsed } = programme
    // With A, B and C, after C comes (2 + 1) % 3 = 0, so A. If the shown channel has left the
    // list, -1 + 1 gives the first. An empty list gives no `next` at all.
    const next = channels[(channels.findIndex(({ id }) => id === shown.id) + 1) % channels.length]
    // False tells the zone that nothing has replaced it, so it starts its own items again. That is
    // so with a single channel and while people browse.
    if (isBrowsed || !next || next.id === shown.id) return false
    begin(next)
    return true
  }

  // Places and sizes are fractions of the whole: 0.25 becomes 25%. The area decides who may pass
  // on: a zone of 1 by 1 does, but two halves of 0.5 each don't, and then the channel repeats
  // until news changes it.
  function startZone(zone) {
    const section = document.createElement('section')
    const share = (length) => `${length * 100}%`
    const { left, top, width, height, front: zIndex } = zone
    Object.assign(section.style, {
      left: share(left),
      top: share(top),
      width: share(width),
      height: share(height),
      zIndex,
    })
    if (zone.type === 'ticker') section.className = 'ticker'
    place.append(section)
    if (zone.isLocked) return showTime(section)
    // The largest part of the screen says when a channel is over.
    return playItems(section, zone.items, width * height > 0.5 ? passOn : () => false)
  }

  function drawChoice() {
    place.querySelector('nav')?.remove()
    if (!programme.isBrowsed || programme.channels.length < 2) return
    const choice = document.createElement('nav')
    const buttons = programme.channels.map((channel) => {
      const button = document.createElement('button')
      button.textContent = channel.name
      button.setAttribute('aria-pressed', channel.id === shown.id)
      button.addEventListener('click', () => begin(channel))
      return button
    })
    choice.append(...buttons)
    place.append(choice)
  }

  return {
    follow(next) {
      // News comes again and again, mostly unchanged. Without this, each round would draw choice
      // and notices anew.
      if (programme && isSame(programme, next)) return
      programme = next
      const same = next.channels.find(({ id }) => id === shown.id)
      // A channel that is gone gives way to the first one, and one whose layout has changed begins
      // again. Only with the same layout do the zones live on.
      if (!same || lookOf(same) !== shown.look) return begin(same ?? next.channels[0])
      // Matching by position holds because the same look means the same zones in the same order.
      same.zones.forEach(({ items }, index) => shown.zones[index].follow(items))
      drawChoice()
      drawNotices()
    },
    stop() {
      shown.zones.forEach((zone) => zone.stop())
      place.replaceChildren()
    },
  }
}

export function say(place, text) {
  const words = document.createElement('p')
  words.textContent = text
  place.append(words)
}

const isSame = (one, other) => JSON.stringify(one) === JSON.stringify(other)
/**
 * A locked zone shows the time, so a channel that has one isn't empty even without items.
 */
const isEmpty = ({ zones }) => zones.every(({ items, isLocked }) => items.length === 0 && !isLocked)

/** All but the items: while it stays the same, what is on can go on. */
const lookOf = (channel) =>
  channel && JSON.stringify([isEmpty(channel), channel.zones.map((zone) => ({ ...zone, items: undefined }))])

/** One thing after the other. `hasEnded` hears after the last one, and answers whether something else takes the place. */
function playItems(section, given, hasEnded) {
  let items = given
  let current
  let timer

  function show(item) {
    // One timer at most runs for a zone. `follow` can show something before the old time is up,
    // and the old timer would then cut the new item short.
    clearTimeout(timer)
    // What stays is only played again.
    if (current && isSame(current, item)) section.querySelector('video')?.play()
    else section.replaceChildren(...(item ? [draw(item, next)] : []))
    current = item
    // Without a duration no timer is set: a video goes on when it ends, and anything else stays
    // until news replaces it.
    if (item?.duration) timer = setTimeout(next, item.duration * 1000)
  }
  function next() {
    // Looks for the current item by id, since the list may have changed meanwhile. If the item is
    // gone, -1 + 1 = 0 starts at the front. After the last one `hasEnded` is asked, and if it
    // answers true another channel is on already, so nothing may be shown here.
    const following = items.findIndex(({ id }) => id === current?.id) + 1
    if (following < items.length || !hasEnded()) show(items[following % items.length])
  }

  show(items[0])
  return {
    follow(nextItems) {
      items = nextItems
      const same = items.find(({ id }) => id === current?.id)
      // An unchanged item keeps its running timer. A changed one is shown anew in its new form,
      // and one that is gone gives way to the first.
      if (!same || !isSame(same, current)) show(same ?? items[0])
    },
    stop: () => clearTimeout(timer),
  }
}

/** Comes with the template. */
function showTime(section) {
  const draw = () => {
    section.replaceChildren()
    say(section, new Date().toLocaleTimeString([], { hour: '2-digit', minute: '2-digit' }))
  }
  draw()
  const timer = setInterval(draw, 10_000)
  // Has the same two methods as what `playItems` returns, so the screen can treat both kinds of
  // zone alike.
  return { follow: () => {}, stop: () => clearInterval(timer) }
}

const tags = { image: 'img', video: 'video', html_text: 'p', title: 'article' }
const fits = { uniform: 'contain', fill: 'fill', none: 'none' }

function draw({ type, name, text, url, fit, duration, isCritical }, next) {
  const element = document.createElement(tags[type] ?? 'iframe')
  if (isCritical) element.className = 'critical'
  element.style.objectFit = fits[fit] ?? 'cover'
  if (type === 'html_text') element.textContent = text || name
  if (type === 'title') {
    const title = document.createElement('h1')
    title.textContent = name
    element.append(title)
    say(element, text)
  }
  if (!url || type === 'html_text') return element
  if (type === 'image') element.alt = name
  else if (type === 'video') {
    // A looping video never fires 'ended', so with a duration the timer alone moves on: a film of
    // 10 seconds with a duration of 30 runs three times. Browsers let videos start by themselves
    // when they are muted.
    Object.assign(element, { autoplay: true, muted: true, playsInline: true, loop: Boolean(duration) })
    element.addEventListener('ended', next)
    // The pause keeps a list of broken videos from racing round without a break.
    element.addEventListener('error', () => setTimeout(next, 5000))
  } else element.sandbox = 'allow-scripts'
  if (type !== 'image') element.title = name
  // Set last, because a frame takes its sandbox at the moment it loads.
  element.src = url
  return element
}
