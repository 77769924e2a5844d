import { useEffect, useEffectEvent, useRef, useState } from 'react'
import type { MediaFile } from '~/data/uploads/media-file'

/**
 * The files of a field, of which several may arrive before its host has drawn the first. `onReplace` hears when the host
 * has put others in their place, such as those from before the changes.
 */
export function useMediaList(
  value: readonly MediaFile[],
  onChange: (files: MediaFile[]) => void,
  onReplace: () => void,
) {
  /** What the host has, or is about to have. */
  const newest = useRef(value)
  const reported = useRef(new Set<string>())
  const replace = useEffectEvent(onReplace)
  const ids = idsOf(value)
  const takeOver = useEffectEvent((ids: string) => {
    const isOwn = reported.current.has(ids) || ids === idsOf(newest.current)
    if (ids === idsOf(newest.current)) reported.current.clear()
    if (isOwn) return
    newest.current = value
    reported.current.clear()
    replace()
  })
  useEffect(() => takeOver(ids), [ids])

  const change = (next: readonly MediaFile[]) => {
    newest.current = next
    reported.current.add(idsOf(next))
    onChange([...next])
  }

  const [preparing, setPreparing] = useState(0)
  const last = useRef(Promise.resolve())
  /** One after the other, so that they come in the order in which they were chosen. */
  const add = (media: Promise<MediaFile | undefined>, isSingle: boolean) => {
    setPreparing((count) => count + 1)
    last.current = last.current
      .then(() => media)
      .then(
        (file) => file && change(isSingle ? [file] : [...newest.current, file]),
        () => {},
      )
      .then(() => setPreparing((count) => count - 1))
  }
  return { findNewest: () => newest.current, change, add, isPreparing: preparing > 0 }
}

const idsOf = (files: readonly MediaFile[]) => files.map(({ id }) => id).join(' ')
