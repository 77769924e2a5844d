import { useEffect, useEffectEvent, useRef } from 'react'
import { useLoaded } from '~/kit/layout/use-loaded'
import { type DeviceCounts, deviceListHelper, type DevicePlace } from './device-list-helper'

/** Milliseconds between two looks. */
const often = 10_000

/**
 * How many displays there are, and how they are doing. Nobody tells when one goes on or off, so it looks again as long as
 * people see the page. `onChange` hears when that has changed.
 */
export function useDeviceCounts(place: DevicePlace, onChange: () => void) {
  const last = useRef<DeviceCounts>(undefined)
  const { result, reload } = useLoaded(
    () => deviceListHelper.getDeviceCounts(place),
    (counts) => {
      if (!counts) return
      const isOther = last.current !== undefined && JSON.stringify(last.current) !== JSON.stringify(counts)
      last.current = counts
      if (isOther) onChange()
    },
  )
  const lookAgain = useEffectEvent(() => {
    if (document.visibilityState === 'visible') reload()
  })
  useEffect(() => {
    const timer = setInterval(() => lookAgain(), often)
    return () => clearInterval(timer)
  }, [])
  return { counts: result, countAgain: reload }
}
