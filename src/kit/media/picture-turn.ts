import { useEffect, useState } from 'react'

/** Milliseconds without a scroll event, after which nothing moves any more. */
const calm = 120
/** Pixels in a millisecond. Whoever is faster looks for a place, not at pictures. */
const tooFast = 1.5

const waiting = new Set<() => void>()
const positions = new WeakMap<EventTarget, number>()
let userCount = 0
let isFrameAsked = false
let lastMove = -Infinity
let speed = 0

/**
 * Whether a card may show its picture. While people scroll, one comes with each frame, and none while they rush past: to
 * draw several at once would hold the list up. Cards that have gone by never ask for theirs.
 */
export function usePictureTurn(): boolean {
  const [isTurn, setIsTurn] = useState(() => performance.now() - lastMove > calm)
  useEffect(() => {
    userCount++
    if (userCount === 1) window.addEventListener('scroll', watch, { capture: true, passive: true })
    return () => {
      userCount--
      if (userCount === 0) window.removeEventListener('scroll', watch, { capture: true })
    }
  }, [])
  useEffect(() => {
    if (isTurn) return undefined
    const take = () => setIsTurn(true)
    waiting.add(take)
    askForFrame()
    return () => void waiting.delete(take)
  }, [isTurn])
  return isTurn
}

function watch({ target, timeStamp }: Event): void {
  if (!target) return
  const position = target instanceof Element ? target.scrollTop : window.scrollY
  const way = Math.abs(position - (positions.get(target) ?? position))
  speed = way / Math.max(1, timeStamp - lastMove)
  positions.set(target, position)
  lastMove = timeStamp
}

function giveTurns(now: number): void {
  isFrameAsked = false
  const isCalm = now - lastMove > calm
  for (const take of waiting) {
    if (!isCalm && speed > tooFast) break
    waiting.delete(take)
    take()
    if (!isCalm) break
  }
  if (waiting.size > 0) askForFrame()
}

function askForFrame(): void {
  if (!isFrameAsked) requestAnimationFrame(giveTurns)
  isFrameAsked = true
}
