import { isGuid } from '~/platform/guids'
import { isRecord } from '~/platform/records'
import { type Verification, visitorKioskHelper } from './kiosk-session'

const { getSession, getStep, goNext, isServed, leave, updateSession } = visitorKioskHelper

/** Milliseconds for which a code has to be gone before it counts again. */
const pause = 5000

/** The code that was used last, and when it was last in sight. Whoever leaves it lying there doesn't mean it. */
let last = { code: '', seenAt: -Infinity }

/** A code may still lie where the camera sees it as soon as it looks again. */
export function expectLastCode(): void {
  if (performance.now() - last.seenAt < 10 * 60_000) last.seenAt = performance.now()
}

/** What a camera or a hand scanner has read. */
export function onCodeScannedEvent({ code }: { code?: string }): void {
  if (!code) return
  const now = performance.now()
  const isStillThere = code === last.code && (isServed() || now - last.seenAt < pause)
  last = { code, seenAt: now }
  const verification = readVisitorCode(code)
  if (isStillThere) {
    if (verification) updateSession({ hint: 'This code was just used. Take it away for a moment to use it again.' })
  } else if (verification) onCodeScanned(verification)
  else onInvalidCode()
}

function onCodeScanned(verification: Verification): void {
  // What an earlier guest has chosen doesn't count.
  const isCheckout = getStep() === 'visitoremail' ? getSession().isCheckout : undefined
  leave()
  updateSession({ verification, isCheckout })
  goNext('verification')
}

const onInvalidCode = () =>
  updateSession({
    hint: 'This code isn’t from an invitation. Tap “I’m expected” and type your address.',
  })

/** Invitations hold an address with a code, badges of older tablets the visitor's ids. Nothing for codes of others. */
export function readVisitorCode(text: string): Verification | undefined {
  const content = parse(text)
  if (typeof content === 'string') {
    const code = getCodeFromURL(content)
    return code ? { code } : undefined
  }
  if (!isRecord(content) || content.type !== 'visitor') return undefined
  return typeof content.visitorId === 'string' && isGuid(content.visitorId) ? content : undefined
}

function parse(text: string): unknown {
  try {
    return JSON.parse(text)
  } catch {
    return text
  }
}

function getCodeFromURL(text: string): string | null {
  const [, query = ''] = text.replaceAll('"', '').split('?')
  return new URLSearchParams(query).get('accesscode')
}

/** Milliseconds between two letters. Hand scanners type faster than people, and end with Enter. */
const typingPause = 300

/** Hears what hand scanners type. `take` answers whether the text was for it; then no button is pressed by it. */
export function followHandScanner(take: (text: string) => boolean): () => void {
  let typed = ''
  let typedAt = 0
  const listen = (event: KeyboardEvent) => {
    const now = performance.now()
    if (now - typedAt > typingPause) typed = ''
    typedAt = now
    if (event.key.length === 1) typed += event.key
    if (event.key !== 'Enter') return
    const text = typed
    typed = ''
    if (text.length < shortest || !take(text)) return
    event.preventDefault()
    event.stopPropagation()
  }
  document.addEventListener('keydown', listen, true)
  return () => document.removeEventListener('keydown', listen, true)
}

/** Characters of a code. Less has been typed by somebody's hand. */
const shortest = 8
