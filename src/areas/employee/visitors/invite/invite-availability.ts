import { reaction } from 'mobx'
import { eaVisitorsService } from '~/data/visitors/ea-visitors-service'
import type { VisitAvailabilityFilter } from '~/data/visitors/visit-availability'
import { change } from '~/platform/records'
import type { Task } from '~/platform/requests/task'
import { keepAsking } from '~/platform/session/ask-again'
import { toInstant } from '~/platform/time/time-zone-helper'
import type { InviteDetails } from './invite-details'
import type { InviteForm } from './invite-form'

/** Gathers what people change in one go. */
const pause = 250

const halfAnHour = 30 * 60_000

/** Nothing while no place is chosen. */
export function generateAvailabilityFilter(
  { resource, location, startDate, endDate, isAllDay, timeZone, now }: InviteDetails & { now: number },
  event: { id: string } | null,
): VisitAvailabilityFilter | undefined {
  const place = resource ?? location
  if (!place) return undefined
  const startAt = toInstant(startDate, timeZone).getTime()
  return {
    resourceId: place.id,
    // Of a visit that has begun, the rest of its time counts: nobody can come to a place in the past.
    startDate: new Date(event ? Math.max(startAt, now - (now % halfAnHour)) : startAt),
    endDate: toInstant(endDate, timeZone),
    isAllDay,
    timeZone,
    ...(event && { excludeEventId: event.id }),
  }
}

/** Asks whether visitors can come, as often as the place or the time changes. Answers how to stop. */
export function checkAvailability({ form, event }: InviteForm): () => void {
  let checking: Task<unknown> | undefined
  let waiting: ReturnType<typeof setTimeout> | undefined

  function cancelAvailabilityCheck(): void {
    clearTimeout(waiting)
    checking?.cancel()
  }
  function check(question: string): void {
    const filter = generateAvailabilityFilter(form, event)
    if (!filter) return
    const checked = keepAsking(
      () => eaVisitorsService.checkEventAvailability(filter),
      () => change(form, { hasCheckFailed: true }),
    )
    checked.then(
      (availability) => change(form, { availability, answered: question, hasCheckFailed: false }),
      () => {},
    )
    checking = checked
  }
  const stop = reaction(
    () => [form.question, form.round] as const,
    ([question], before) => {
      cancelAvailabilityCheck()
      change(form, { answered: '', availability: null, hasCheckFailed: false })
      waiting = setTimeout(check, before && before[0] !== question ? pause : 0, question)
    },
    { fireImmediately: true, equals: ([one, first], [other, second]) => one === other && first === second },
  )
  return () => {
    stop()
    cancelAvailabilityCheck()
  }
}
