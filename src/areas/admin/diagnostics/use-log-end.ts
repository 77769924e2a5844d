import { useState } from 'react'
import type { ListCriteria } from '~/kit/lists/store/list-record'

/** Until when the pages of a log go. It grows while people read: each page ends where the first did, or rows come twice. */
export function useLogEnd() {
  const [log] = useState(() => {
    let end = new Date()
    return {
      findEnd({ start = 0 }: ListCriteria): Date {
        if (start === 0) end = new Date()
        return end
      },
      /** For a first page without an end: where the clock of the device is slow, the log is ahead of it. */
      noteTimes(times: readonly string[]): void {
        const newest = Math.max(...times.map(Date.parse).filter(Number.isFinite))
        if (newest >= end.getTime()) end = new Date(newest + 1)
      },
    }
  })
  return log
}
