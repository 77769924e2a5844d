import { type RefObject, useEffect, useEffectEvent, useRef } from 'react'

interface Playhead {
  isPlaying: boolean
  /** How long something is on show. Nothing for a film that says itself when it ends. */
  seconds: number | undefined
  film: RefObject<HTMLVideoElement | null>
  /** Grows to its full width. */
  bar: RefObject<HTMLElement | null>
  onEnd(): void
}

/** Counts the time that something is on show, without the pauses, and draws how far it has come. */
export function usePlayhead({ isPlaying, seconds, film, bar, onEnd }: Playhead): void {
  const passed = useRef(0)
  const end = useEffectEvent(onEnd)
  useEffect(() => {
    if (!isPlaying) return undefined
    let last = performance.now()
    let frame = requestAnimationFrame(function count(now) {
      passed.current += Math.max(0, now - last) / 1000
      last = now
      // Many times a second, so React has no part in it.
      if (bar.current) bar.current.style.scale = `${shareOf(passed.current, seconds, film.current)} 1`
      if (seconds !== undefined && passed.current >= seconds) end()
      else frame = requestAnimationFrame(count)
    })
    return () => cancelAnimationFrame(frame)
  }, [isPlaying, seconds, film, bar])
}

function shareOf(passed: number, seconds: number | undefined, film: HTMLVideoElement | null): number {
  const share = seconds === undefined ? (film?.currentTime ?? 0) / (film?.duration ?? 0) : passed / seconds
  return Number.isFinite(share) ? Math.min(share, 1) : 0
}
