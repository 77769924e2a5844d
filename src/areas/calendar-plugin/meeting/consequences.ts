import { reaction } from 'mobx'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import { comesAsVisitor, type Meeting } from './meeting'
import type { PaneChanges } from './pane-changes'
import type { createPeople } from './people'
import type { createPlaces } from './places'

const { AttendanceType, ResourceType } = ReservationEnums

type Parts = Pick<ReturnType<typeof createPlaces>, 'clearSelectedResource'> &
  Pick<ReturnType<typeof createPeople>, 'updateAttendees'>

/**
 * The only things that the pane changes without a tap, and it says why. Both follow from what people do while it's open:
 * a meeting that was so before stays as it is. The answer stops it.
 */
export function watchConsequences(
  meeting: Meeting,
  paneChanges: PaneChanges,
  { clearSelectedResource, updateAttendees }: Parts,
): () => void {
  function letVisitorsCome(attendanceType: string): boolean {
    const visitors = meeting.attendees.filter(comesAsVisitor)
    const others = visitors.map((one) => ({
      ...one,
      attendee: { ...one.attendee, attendanceType, externalType: undefined },
    }))
    void updateAttendees(others)
    return visitors.length > 0
  }

  let wasInBuilding = false
  const stopWatchingPlace = reaction(
    // A place that the calendar may yet refuse doesn't count.
    () => (paneChanges.isUnderWay() ? undefined : meeting.place?.resource?.type),
    (type) => {
      if (type === undefined) return
      const hasLeftBuilding = wasInBuilding && type !== ResourceType.Building
      wasInBuilding = type === ResourceType.Building
      if (!hasLeftBuilding || !letVisitorsCome(AttendanceType.InPerson)) return
      const notice = t(
        'EMPLOYEEAPP.VISITORS.LABELS.VISITOR_INVITE_ONLY_BUILDINGS',
        'Visitors can be invited only to buildings, so yours are ordinary attendees now.',
      )
      change(meeting, { notice })
    },
    { fireImmediately: true },
  )

  async function leaveBuilding(): Promise<void> {
    await clearSelectedResource()
    if (meeting.isBuilding) return
    const notice = letVisitorsCome(AttendanceType.Virtual)
      ? t(
          'PLUGIN.CALENDAR.MESSAGES.NO_SERIES_IN_BUILDING',
          'A building can’t be booked for a series, so it’s no longer in the meeting. Visitors take part online.',
        )
      : t(
          'PLUGIN.CALENDAR.MESSAGES.NO_BUILDING_IN_SERIES',
          'A building can’t be booked for a series, so it’s no longer in the meeting.',
        )
    change(meeting, { notice })
  }
  const stopWatchingSeries = reaction(
    () => (meeting.standing === 'read' ? Boolean(meeting.time?.recurrence) : undefined),
    (isSeries, wasSeries) => {
      if (isSeries && wasSeries === false && meeting.isBuilding && meeting.canRemovePlace) void leaveBuilding()
    },
  )

  return () => {
    stopWatchingPlace()
    stopWatchingSeries()
  }
}
