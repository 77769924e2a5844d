import { reaction } from 'mobx'
import { hasLayers, leaveTopLayer } from '~/platform/layers'
import { isRecord } from '~/platform/records'

// When people move in the browser's history, it only says where they are now. So each place in it has a number here, and
// it is known at which one the screen on show stands: the address may be ahead of it.

export interface Place {
  /** Later ones have larger numbers. */
  step: number
  /** The browser's own name for it. Older ones have none. */
  key?: string
  /** It only repeats the one before, so that a step back has somewhere to go. */
  isDouble: boolean
}

let lastStep = 0
let ofAddress = readPlace()
let ofScreen: Place | undefined
let isOwnStep = false
let isReturning = false

/** Behind it there are other pages. */
const firstStep = ofAddress.step

export function readPlace(): Place {
  const known: unknown = window.history.state
  const state = isRecord(known) && typeof known.step === 'number' ? known : newPlace()
  if (state !== known) window.history.replaceState(state, '')
  const { key } = window.navigation?.currentEntry ?? {}
  return { step: Number(state.step), isDouble: 'isDouble' in state, ...(key && { key }) }
}

/** What `history.state` holds at a new place. */
export function newPlace(): { step: number } {
  lastStep = Math.max(Date.now(), lastStep + 1)
  return { step: lastStep }
}

/** A screen has come on show where people are now. */
export function settle(): Place {
  isOwnStep = false
  ofAddress = readPlace()
  ofScreen = ofAddress
  return ofScreen
}

/** The client itself is about to go back, whatever lies on top. */
export const announceStepBack = (): void => void (isOwnStep = true)

/**
 * For each move in the browser's history: whether it leads to another screen. A step back while something lies on top
 * only closes that, as the phone's button does.
 */
export function leadsToScreen(): boolean {
  const before = ofAddress
  ofAddress = readPlace()
  if (isReturning) return false
  if (!ofScreen || isOwnStep) return true

  const { step, isDouble } = ofAddress
  const isBack = step < before.step || (step === before.step && before.isDouble && !isDouble)
  if (isBack && hasLayers()) {
    void returnToScreen().then(() => leaveTopLayer('back'))
    return false
  }
  if (step !== before.step) return true
  // Between a place and its double nothing changes. People wanted to go further.
  if (isBack) window.history.back()
  ofScreen = ofAddress
  return false
}

/** The screen stays, though the address has moved on: brings people back to its place, so that they lose no step. */
export async function returnToScreen(): Promise<void> {
  isOwnStep = false
  isReturning = true
  // Somebody may press "back" again meanwhile.
  for (let steps = countStepsToScreen(); steps !== 0; steps = countStepsToScreen()) {
    const hasMoved = new Promise((resolve) => window.addEventListener('popstate', resolve, { once: true }))
    window.history.go(steps)
    await hasMoved
  }
  isReturning = false
}

function countStepsToScreen(): number {
  if (!ofScreen) return 0
  const { step, key, isDouble } = ofScreen
  const index = window.navigation?.entries().findIndex((entry) => entry.key === key) ?? -1
  if (index >= 0) return index - (window.navigation?.currentEntry?.index ?? index)
  // Without the browser's names: people nearly always go one step at a time.
  return Math.sign(step - ofAddress.step) || Number(isDouble) - Number(ofAddress.isDouble)
}

// From the first screen, a step back would leave the client before anybody could close what lies on top.
reaction(hasLayers, (isCovered) => {
  if (!isCovered || !ofScreen || ofScreen.isDouble || ofScreen.step > firstStep) return
  if (readPlace().step !== ofScreen.step) return
  window.history.pushState({ step: ofScreen.step, isDouble: true }, '')
  settle()
})
