import { reaction } from 'mobx'
import type { AvailabilityResult } from '~/data/reservations/availability/place-availability'
import { timesOf } from '~/data/reservations/availability/reservable-search'
import { browseReservationUIService } from '~/data/reservations/browse-reservation-ui-service'
import { emptyGuid } from '~/platform/guids'
import { change } from '~/platform/records'
import { allTasks, type Task } from '~/platform/requests/task'
import { keepAsking } from '~/platform/session/ask-again'
import { t } from '~/platform/texts/texts'
import { notifyCalendar } from './host-calendar'
import type { ValidationAnswer } from './host-messages'
import type { Meeting } from './meeting'

/** Milliseconds. Calendars wait ten seconds at most. */
const longestCheck = 8000

interface Sources {
  /** Reads the meeting again, in case it has been sent meanwhile, and looks for its booking. */
  findSentEvent: () => Promise<unknown>
  /** Rejects when the calendar doesn't say how the meeting is. */
  readMeeting: () => Promise<void>
  resolveResources: () => Promise<void>
}

/** Whether places are free when the meeting is. */
export function createChecks(meeting: Meeting, { findSentEvent, readMeeting, resolveResources }: Sources) {
  /** The same question for every place, chosen or not. */
  const checkAvailability = (resourceId: string, includeSchedules = false): Task<AvailabilityResult> =>
    ask(meeting, resourceId, includeSchedules).map(async (availability) => {
      if (availability.isAvailable || meeting.event) return availability
      // A meeting that has just been sent has taken the place itself.
      await findSentEvent()
      return meeting.event ? ask(meeting, resourceId, includeSchedules) : availability
    })

  let checking: Task<AvailabilityResult> | undefined
  /** Of the place on show. Also for another try. */
  function checkPlace(): void {
    change(meeting, { availability: undefined, hasCheckFailed: false })
    readAvailability()
  }
  /** Also when the line is back. */
  function readAvailability(): void {
    checking?.cancel()
    const { place, filters } = meeting
    if (!filters || !place?.resource) return
    const { id } = place.resource
    checking = keepAsking(
      () => checkAvailability(id, true),
      () => change(meeting, { hasCheckFailed: true }),
    )
    checking.then(
      (availability) => change(meeting, { availability, hasCheckFailed: false }),
      () => {},
    )
  }

  let validating: Task<AvailabilityResult[]> | undefined
  /** The names of places that can't be had. Rejects when nobody can say; rooms that aren't ours count as free. */
  async function findTaken(): Promise<string[]> {
    if (meeting.standing !== 'read') await readMeeting()
    if (meeting.places.some(({ standing }) => standing !== 'known')) await resolveResources()
    if (meeting.standing !== 'read' || meeting.places.some(({ standing }) => standing !== 'known')) {
      throw new Error('Nobody knows yet where the meeting is.')
    }
    const ours = meeting.places.flatMap(({ resource }) => resource ?? [])
    validating = allTasks(ours.map(({ id }) => checkAvailability(id)))
    const found = await validating
    return ours.flatMap(({ name }, index) => (found[index]?.isAvailable ? [] : name))
  }

  /** Says the same in the pane. */
  function refuseTaken(names: readonly string[]): void {
    notifyCalendar(
      'ValidateEvent',
      refuse(t('PLUGIN.CALENDAR.MESSAGES.NOT_AVAILABLE', 'The resource selected is not available.')),
    )
    checkPlace()
    const [other] = names.filter((name) => name !== meeting.place?.resource?.name)
    if (!other) return
    const notice = t('PLUGIN.CALENDAR.MESSAGES.OTHER_TAKEN', '{{name}} is in the meeting too, and isn’t free.', {
      name: other,
    })
    change(meeting, { notice })
  }

  function refuseUnchecked(): void {
    notifyCalendar('ValidateEvent', refuse(writeUnchecked(meeting)))
    // Or the next try would wait for the same answer.
    validating?.cancel()
    if (!meeting.place?.resource) return
    change(meeting, { availability: undefined, hasCheckFailed: true })
    readAvailability()
  }

  let lastQuestion = 0
  return {
    checkAvailability,
    checkPlace,

    /**
     * Always answers the calendar, and in time. Of questions in quick succession it answers the last. Resolves with whether
     * the meeting may go out.
     */
    async validateEvent(): Promise<boolean> {
      const question = ++lastQuestion
      validating?.cancel()
      const taken = await inTime(findTaken()).catch(() => undefined)
      if (question !== lastQuestion) return false
      if (!taken) refuseUnchecked()
      else if (taken.length > 0) refuseTaken(taken)
      else notifyCalendar('ValidateEvent', { isSuccess: true })
      return taken?.length === 0
    },

    /** Keeps `availability` true to place and time. The answer stops it. */
    watchPlace(): () => void {
      const stop = reaction(() => [meeting.place?.resource?.id, meeting.filters] as const, checkPlace, {
        equals: ([id, filters], [otherId, others]) => id === otherId && filters === others,
        fireImmediately: true,
      })
      return () => {
        stop()
        checking?.cancel()
      }
    },
  }
}

function ask({ filters }: Meeting, resourceId: string, includeSchedules: boolean): Task<AvailabilityResult> {
  const { startat: startDate = new Date(), endat: endDate, IsAllDayEvent: isAllDay } = timesOf(filters ?? {})
  const { timeZone, recurrence, excludeEventId, excludeReservationId, action } = filters ?? {}
  const { resourceLinkId = emptyGuid() } = browseReservationUIService.getResourcePayload(resourceId) ?? {}
  return browseReservationUIService.checkEventAvailability(
    {
      resourceId,
      startDate,
      endDate,
      isAllDay,
      timeZone,
      recurrence,
      excludeEventId,
      excludeReservationId,
      resourceLinkId,
      action,
    },
    includeSchedules,
  )
}

const refuse = (message: string): ValidationAnswer => ({
  isSuccess: false,
  // Calendars may know no other code.
  message: [{ type: 'error', code: 'NotAvailable', message }],
})

/** Also for the pane, beside the place. */
export function writeUnchecked({ place }: { place?: { resource?: { name: string } } }): string {
  const name = place?.resource?.name
  return name
    ? t(
        'PLUGIN.CALENDAR.MESSAGES.NOT_CHECKED',
        'We can’t check right now whether {{name}} is free. Try again, or send without a place.',
        { name },
      )
    : t(
        'PLUGIN.CALENDAR.MESSAGES.PLACE_NOT_CHECKED',
        'We can’t check right now whether the place is free. Try again, or send without a place.',
      )
}

function inTime<Answer>(work: Promise<Answer>): Promise<Answer> {
  return new Promise((resolve, reject) => {
    const limit = setTimeout(() => reject(new Error('No answer in time')), longestCheck)
    work.then(resolve, reject).finally(() => clearTimeout(limit))
  })
}
