import { useState, useSyncExternalStore } from 'react'

/**
 * What is on show when a press begins, until it has had its effect. A press also leaves the field that had the focus, and
 * a list that changes then takes away what was pressed.
 */
export function useStillWhilePressed<Value>(value: Value): Value {
  const isPressed = useSyncExternalStore(followPresses, () => release !== undefined)
  const [shown, setShown] = useState(value)
  if (isPressed) return shown
  if (shown !== value) setShown(() => value)
  return value
}

/** Milliseconds after which a press is no tap, or its end has got lost outside the window. */
const longestTap = 1000

let release: ReturnType<typeof setTimeout> | undefined
const followers = new Set<() => void>()

function followPresses(follower: () => void): () => void {
  if (followers.size === 0) {
    // Fingers, too: only after they have left the screen does the focus move, between these two.
    window.addEventListener('mousedown', begin, true)
    window.addEventListener('mouseup', end, true)
  }
  followers.add(follower)
  return () => {
    followers.delete(follower)
    if (followers.size > 0) return
    window.removeEventListener('mousedown', begin, true)
    window.removeEventListener('mouseup', end, true)
    clearTimeout(release)
    release = undefined
  }
}

const begin = () => releaseIn(longestTap)
/** The click comes right behind it. */
const end = () => releaseIn(0)

function releaseIn(milliseconds: number): void {
  clearTimeout(release)
  release = setTimeout(() => {
    release = undefined
    tellFollowers()
  }, milliseconds)
  tellFollowers()
}

const tellFollowers = () => followers.forEach((follower) => follower())
