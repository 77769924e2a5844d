import { useRef } from 'react'
import { useLoaded } from '~/kit/layout/use-loaded'
import { useLookingAgain } from '~/kit/layout/use-looking-again'
import { type DeviceCounts, deviceListHelper, type DevicePlace } from './device-list-helper'

/** How many displays there are, and how they are doing. `onChange` hears when that has changed. */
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
  useLookingAgain(() => reload())
  return { counts: result, countAgain: reload }
}
