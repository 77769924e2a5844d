import { useEffect, useState } from 'react'
import type { AvailabilityResult } from '~/data/reservations/availability/place-availability'
import type { WorkspaceFilters } from '~/data/reservations/availability/workspace-filters'
import { keepAsking } from '~/platform/session/ask-again'
import { calendarPluginService } from '../meeting/calendar-plugin-service'

interface Standing {
  /** Missing while it's being checked, and when that has failed. */
  availability?: AvailabilityResult
  hasCheckFailed: boolean
}

interface Question {
  resourceId: string
  filters?: WorkspaceFilters
  /** Of several tries. */
  round: number
}

/** How a place stands when the meeting is, with its day. Call it in an `observer`. */
export function useStanding(resourceId: string, isWanted = true): Standing & { checkAgain: () => void } {
  const { meeting, checkAvailability, checkPlace } = calendarPluginService.getMeeting()
  const { filters, place } = meeting
  // The meeting's own place is watched already.
  const isWatched = place?.resource?.id === resourceId
  const [found, setFound] = useState<Standing & Question>()
  const [round, setRound] = useState(0)

  useEffect(() => {
    if (isWatched || !isWanted) return undefined
    const question = { resourceId, filters, round }
    const checking = keepAsking(
      () => checkAvailability(resourceId, true),
      () => setFound({ ...question, hasCheckFailed: true }),
    )
    checking.then(
      (availability) => setFound({ ...question, availability, hasCheckFailed: false }),
      () => {},
    )
    return checking.cancel
  }, [checkAvailability, resourceId, filters, isWatched, isWanted, round])

  if (isWatched) {
    return { availability: meeting.availability, hasCheckFailed: meeting.hasCheckFailed, checkAgain: checkPlace }
  }
  // What was found for another time says nothing about this one.
  const isNewest = found?.resourceId === resourceId && found.filters === filters && found.round === round
  return { hasCheckFailed: false, ...(isNewest && found), checkAgain: () => setRound(round + 1) }
}
