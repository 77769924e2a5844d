import type { ServerAttendee } from '~/data/reservations/bookings/attendee'
import type { ReservationEvent } from '~/data/reservations/bookings/reservation'
import {
  externalReservationClient,
  type ExternalReservation,
  type ExternalReservationChange,
} from '~/data/reservations/outside-calendars/external-reservation-client'
import {
  externalReservationMapper,
  type ExternalAttendee,
} from '~/data/reservations/outside-calendars/external-reservation-mapper'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { isDeepEqual } from '~/platform/equality'
import { change, isRecord } from '~/platform/records'
import { isRefusal, RequestFailure } from '~/platform/requests/request-service'
import { isLineBad } from '~/platform/session/ask-again'
import { t } from '~/platform/texts/texts'
import { createWishes } from '~/platform/wishes'
import { askCalendar, readText } from './host-calendar'
import type { HostAttendee } from './host-messages'
import { type AttendanceChoice, attendanceFields, comesAsVisitor, keyOf, type Meeting } from './meeting'
import type { PaneChanges } from './pane-changes'

const { AttendanceType } = ReservationEnums

/** Who comes, the calendar says; how they come, the server. Only what people choose here is stored. */
export function createPeople(
  meeting: Meeting,
  paneChanges: PaneChanges,
  findEvent: () => Promise<ReservationEvent | undefined>,
) {
  const changes = createWishes<ExternalReservationChange | undefined>({
    // What was chosen stays on show until the server has said no.
    show: () => {},
    isFinal: (failure) => !(failure instanceof RequestFailure),
  })

  /** A visitor was taken out here, and the server still has them in its list. */
  let isListOld = false

  /** Stores what was chosen, and learns about everybody else. Also for another try. */
  async function updateExternalReservationData(): Promise<void> {
    change(meeting, { havePeopleFailed: false })
    try {
      if (hasChoices()) await storeChoices()
      else await recognise()
    } catch (failure) {
      if (!hasChoices() || !isFinalRefusal(failure)) change(meeting, { havePeopleFailed: true })
      else {
        const notice = t(
          'PLUGIN.CALENDAR.MESSAGES.ATTENDANCE_REFUSED',
          'You can’t change how people come to this meeting, so all of them come as before.',
        )
        isListOld = false
        change(meeting, { choices: new Map(), chosenPurpose: undefined, notice })
      }
    }
  }

  const hasChoices = () => isListOld || meeting.choices.size > 0 || meeting.chosenPurpose !== undefined

  /** Of those whom nobody has changed it sends the address alone. The server keeps the rest, and answers with it. */
  function storeChoices(): Promise<void> {
    const { choices, chosenPurpose, visitPurpose, attendees } = meeting
    const wanted: ExternalReservationChange = {
      ...(visitPurpose && { purpose: visitPurpose }),
      attendees: attendees.map(({ attendee: { email } }) => {
        const choice = choices.get(keyOf(email))
        return { email, ...choice, ...(choice && { externalType: choice.externalType ?? null }) }
      }),
    }
    const send = async (data: ExternalReservationChange | undefined) => {
      const iCalUId = await getCurrentICalUid()
      learn(await externalReservationClient.patchExternalReservation({ ...data, iCalUId }))
      isListOld = false
      const isLater = ([key, choice]: [string, AttendanceChoice]) => !isDeepEqual(choices.get(key), choice)
      change(meeting, { choices: new Map([...meeting.choices].filter(isLater)) })
      if (meeting.chosenPurpose === chosenPurpose) change(meeting, { chosenPurpose: undefined })
    }
    return changes.wish('people', { had: undefined, wanted, send })
  }

  async function recognise(): Promise<void> {
    const event = await findEvent()
    const pending = meeting.attendees.filter(({ isPending }) => isPending)
    if (pending.length === 0) return
    // Only this answers what was stored for a draft.
    if (!event && meeting.iCalUId && meeting.canChooseAttendance) {
      try {
        await storeChoices()
        return
      } catch (failure) {
        if (!isFinalRefusal(failure)) throw failure
      }
    }
    const attendeeEmails = pending.flatMap(({ attendee }) => attendee.email ?? [])
    learn(await externalReservationClient.createExternalReservation({ attendeeEmails }))
  }

  function learn({ attendees = [], purpose = meeting.storedPurpose }: ExternalReservation): void {
    const people = externalReservationMapper.mapExternalReservation(attendees, meeting.invited).map((one) => {
      // Of people who hide their address the booking names only the account.
      const { userId } = one.attendee
      const booked = userId ? meeting.event?.attendees.find((other) => other.userId === userId) : undefined
      return {
        ...one,
        attendee: withAttendance({
          ...one.attendee,
          attendanceType: one.attendee.attendanceType ?? booked?.attendanceType,
        }),
      }
    })
    const known = new Map([...meeting.known, ...people.map((one) => [keyOf(one.attendee.email), one] as const)])
    change(meeting, { known, storedPurpose: purpose })
  }

  /** Asked only for storing something, since a draft without an id is saved for it. */
  async function getCurrentICalUid(): Promise<string> {
    if (meeting.iCalUId) return meeting.iCalUId
    const answer = await askCalendar('GetCommonId')
    const commonId = isRecord(answer) ? readText(answer.commonId) : undefined
    if (!commonId) throw new Error('The meeting has no id yet.')
    if (meeting.host) change(meeting, { host: { ...meeting.host, commonId } })
    return commonId
  }

  return {
    updateExternalReservationData,

    /** What the calendar says. Whoever isn't invited any more has no choices left. */
    populateAttendees(attendees: readonly HostAttendee[]): void {
      const invited = getUniqueAttendees(attendees)
      const keys = new Set(invited.map(({ email }) => keyOf(email)))
      change(meeting, { invited, choices: new Map([...meeting.choices].filter(([key]) => keys.has(key))) })
    },

    /** The people of the meeting's booking, as they come to it. */
    setEvent(event: ReservationEvent): void {
      change(meeting, { event })
      const attendees = event.attendees.flatMap((one) => {
        const { user: _, ...attendee } = one
        return attendee.email ? { attendee } : []
      })
      learn({ attendees, purpose: event.purpose })
    },

    /**
     * Stores how people come. Takes changed entries, alone or with others; whoever has been removed in the calendar
     * meanwhile doesn't come back.
     */
    async updateAttendees(attendees: readonly ExternalAttendee[], purpose = meeting.visitPurpose): Promise<void> {
      if (!meeting.canChooseAttendance) return
      const before = new Map(meeting.attendees.map(({ attendee }) => [keyOf(attendee.email), attendanceOf(attendee)]))
      const changed = attendees.flatMap(({ attendee }) => {
        const [key, choice] = [keyOf(attendee.email), attendanceOf(attendee)]
        return before.has(key) && !isDeepEqual(before.get(key), choice) ? [[key, choice] as const] : []
      })
      const hasNewPurpose = purpose !== meeting.visitPurpose
      if (changed.length === 0 && !hasNewPurpose) return
      change(meeting, { choices: new Map([...meeting.choices, ...changed]), notice: '' })
      if (hasNewPurpose) change(meeting, { chosenPurpose: purpose })
      await updateExternalReservationData()
    },

    async removeAttendees(attendees: readonly ExternalAttendee[]): Promise<void> {
      const keys = new Set(attendees.map(({ attendee }) => keyOf(attendee.email)))
      const leaving = meeting.invited.filter(({ email }) => keys.has(keyOf(email)))
      change(meeting, { invited: meeting.invited.filter((one) => !leaving.includes(one)), notice: '' })
      try {
        await paneChanges.make(() => askCalendar('RemoveAttendees', convertAttendeesToOfficeFormatForRemoval(leaving)))
      } catch {
        const notice = t(
          'PLUGIN.CALENDAR.MESSAGES.REMOVAL_REFUSED',
          'Your calendar didn’t take that, so everybody is still invited.',
        )
        change(meeting, { invited: getUniqueAttendees([...meeting.invited, ...leaving]), notice })
        return
      }
      if (!meeting.canChooseAttendance || !attendees.some(comesAsVisitor)) return
      isListOld = true
      await updateExternalReservationData()
    },
  }
}

/** The server has understood, and won't have it. A login that has ended may be followed by another. */
const isFinalRefusal = (failure: unknown) => isRefusal(failure) && !isLineBad(failure)

const attendanceOf = (attendee: ServerAttendee): AttendanceChoice =>
  Object.fromEntries(attendanceFields.map((field) => [field, attendee[field] || undefined]))

/** Bookings from elsewhere write visitors in another way. Here they come in person, as visitors. */
function withAttendance<Person extends ServerAttendee>(attendee: Person): Person {
  const { attendanceType = AttendanceType.InPerson } = attendee
  if (attendanceType !== AttendanceType.Visitor) return { ...attendee, attendanceType }
  return { ...attendee, attendanceType: AttendanceType.InPerson, externalType: AttendanceType.Visitor }
}

/** Whoever is listed twice comes as they were listed first. */
function getUniqueAttendees(attendees: readonly HostAttendee[]): HostAttendee[] {
  const unique = new Map<string, HostAttendee>()
  for (const one of attendees) if (!unique.has(keyOf(one.email))) unique.set(keyOf(one.email), one)
  return [...unique.values()]
}

/** Calendars keep those who have to come and those who may in two lists. */
const convertAttendeesToOfficeFormatForRemoval = (attendees: readonly HostAttendee[]): HostAttendee[] =>
  attendees.flatMap(({ name, email }) => [true, false].map((isOptional) => ({ name, email, isOptional: !isOptional })))
