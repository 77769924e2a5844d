import { toCalendarDate, toCalendarDateTime } from '@internationalized/date'
import { holdsPlace } from '~/data/reservations/people/people-there'
import { reservationRuleHelper } from '~/data/reservations/rules/rule-labels'
import { writeWatchlistBanner } from '~/data/visitors/watchlist'
import { writeDayList } from '~/parts/reservations/workspace-card/booking-obstacles'
import { joinName } from '~/platform/texts/names'
import { t } from '~/platform/texts/texts'
import { datetime } from '~/platform/time/format'
import { toInstant } from '~/platform/time/time-zone-helper'
import type { InviteForm } from './invite-form'
import { describeError } from './invitee'

/** What stands against sending, as far as anybody knows yet. The button stays off while there is something. */
export function findInviteObstacle(invite: InviteForm): string | undefined {
  const { event, form } = invite
  const { guests, faults, host, purpose, location } = form
  if (guests.length === 0) return t('EMPLOYEEAPP.VISITORS.LABELS.CHOOSE_VISITOR', 'Who’s coming?')
  if (faults.size > 0) return describeFaults(form)
  if (!location) return t('EMPLOYEEAPP.VISITORS.LABELS.CHOOSE_BUILDING', 'Choose the building that they come to.')
  if (!host) return t('EMPLOYEEAPP.VISITORS.LABELS.CHOOSE_HOST', 'Choose who receives them.')
  // Visits that came of bookings may have none.
  if (!purpose && !event) return t('EMPLOYEEAPP.VISITORS.LABELS.CHOOSE_PURPOSE', 'Choose what they come for.')
  if (form.isInPast) {
    return t('EMPLOYEEAPP.RESERVATIONS.LABELS.TIME_IS_OVER', 'This time has begun already. Choose a later one.')
  }
  // While the answer is on its way, nobody knows more.
  if (form.isAnswered && !form.isAvailable) return describeTaken(invite)
  if (!form.isValidCapacity) return describeCapacity(form.capacity)
  return form.watchlistMatches.length > 0 ? writeWatchlistBanner(form.attendees) : undefined
}

function describeFaults({ faults, guests }: InviteForm['form']): string {
  const [first] = [...faults.values()].flat()
  if (guests.length === 1 && first) return describeError(first)
  return describeTally(faults.size)
}

export const describeTally = (totalEntries: number): string =>
  t(
    'EMPLOYEEAPP.VISITORS.LABELS.VISITOR_IMPORT_ATTENDEE_ERROR_MULTIPLE',
    '{{totalEntries | one: One visitor has | other: # visitors have}} to be put right.',
    { totalEntries },
  )

/** With the rules that the time breaks, each once. */
function describeTaken(invite: InviteForm): string {
  const { resource, location, availability } = invite.form
  const rules = (availability?.constraintErrors ?? []).flatMap(({ reservationRule }) =>
    reservationRule ? [reservationRuleHelper.getReservationRuleLabel(reservationRule)] : [],
  )
  const name = (resource ?? location)?.name ?? ''
  if (resource && rules.length === 0) {
    const days = listTakenDays(invite)
    if (days.length > 0) {
      return t(
        'EMPLOYEEAPP.VISITORS.LABELS.ROOM_TAKEN_ON_DAYS',
        '{{name}} is taken for some of the time: {{days}}. Choose another room.',
        { name, days: writeDayList(days) },
      )
    }
    return t('EMPLOYEEAPP.VISITORS.LABELS.ROOM_TAKEN', '{{name}} is taken then. Choose another room.', { name })
  }
  const isClosed = t('EMPLOYEEAPP.VISITORS.LABELS.PLACE_NOT_AVAILABLE', 'Visitors can’t come to {{name}} then.', {
    name,
  })
  return [isClosed, ...new Set(rules)].join(' ')
}

/** Of a visit that lasts for days, those on which somebody else has the room. */
function listTakenDays({ event, form }: InviteForm): string[] {
  const { startDate, endDate, startAt, timeZone, availability } = form
  const [first, last] = [toCalendarDate(startDate), toCalendarDate(endDate)]
  const endAt = toInstant(endDate, timeZone).getTime()
  // The visit that changes doesn't stand in its own way.
  const others = (availability?.resource?.events ?? []).filter(
    (other) => holdsPlace(other) && Date.parse(other.startAt) !== Date.parse(event?.startAt ?? ''),
  )
  const days: string[] = []
  for (let day = first; first.compare(last) < 0 && day.compare(last) <= 0; day = day.add({ days: 1 })) {
    const [midnight, nextMidnight] = [day, day.add({ days: 1 })].map((one) =>
      toInstant(toCalendarDateTime(one), timeZone).getTime(),
    ) as [number, number]
    const [from, to] = [Math.max(midnight, startAt.getTime()), Math.min(nextMidnight, endAt)]
    const isTaken = others.some((other) => Date.parse(other.startAt) < to && Date.parse(other.endAt) > from)
    if (isTaken) days.push(datetime(midnight, 'd', timeZone))
  }
  return days
}

export const describeCapacity = (capacity: number): string =>
  t(
    'EMPLOYEEAPP.VISITORS.LABELS.CAPACITY_EXCEEDED',
    'The resource only allows {{visitors | one: # visitor | other: # visitors}}',
    { visitors: capacity - 1 },
  )

/** Says what the button does: "Invite Elif Sarı", "Invite 12 visitors". */
export function getSendLabel({ event, form }: InviteForm): string {
  if (event) return t('COMMON.ACTIONS.SAVE_CHANGES', 'Save changes')
  const [only, another] = form.guests
  if (another) {
    return t('EMPLOYEEAPP.VISITORS.ACTIONS.INVITE_VISITORS', 'Invite {{number | one: # visitor | other: # visitors}}', {
      number: form.guests.length,
    })
  }
  const name = only && joinName(only)
  return name
    ? t('EMPLOYEEAPP.VISITORS.ACTIONS.INVITE_PERSON', 'Invite {{name}}', { name })
    : t('EMPLOYEEAPP.VISITORS.ACTIONS.INVITE', 'Invite')
}
