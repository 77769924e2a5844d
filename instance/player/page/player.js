import { runDisplay } from './display.js'
import { createScreen, say } from './screen.js'

const place = document.querySelector('main')
const asked = new URLSearchParams(location.hash.split('?')[1])
const token = asked.get('accessToken')
const { source } = place.dataset

// In a frame, or behind a public link, it only plays. Otherwise the tab is a display of its own.
if (token || source) {
  const screen = createScreen(place, asked.get('nocontentmessage') ?? 'Nothing is playing here at the moment.')
  void follow(screen, source || '/app/pwa/programme', token ? { token } : {})
} else runDisplay(place)

/** Whoever shows this page waits until there is something to see. */
async function follow(screen, address, headers, isReady = false) {
  const answer = await fetch(address, { headers }).catch(() => undefined)
  if (answer?.ok) screen.follow(await answer.json())
  if (answer?.ok && !isReady) parent.postMessage({ message: 'orvantiAppReady' }, originAround())
  // No later try will do better.
  if (answer && [401, 404].includes(answer.status)) {
    if (!isReady) say(place, 'This can’t be shown any more.')
    return
  }
  setTimeout(follow, 1500, screen, address, headers, isReady || answer?.ok)
}

function originAround() {
  return document.referrer ? new URL(document.referrer).origin : location.origin
}
