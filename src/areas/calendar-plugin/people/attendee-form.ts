import type { ExternalAttendee } from '~/data/reservations/outside-calendars/external-reservation-mapper'
import { eaVisitorsTypesHelper } from '~/data/visitors/ea-visitors-types-helper'
import { visitorsApiService } from '~/data/visitors/visitors-api-service'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { isConflict } from '~/platform/requests/request-service'

const { InPerson, Visitor } = ReservationEnums.AttendanceType

type Attendee = ExternalAttendee['attendee']

/** Visitors come in person too. */
export const changeAttendanceType = (attendee: Attendee, type: string): Attendee =>
  type === Visitor
    ? { ...attendee, attendanceType: InPerson, externalType: Visitor }
    : { ...attendee, attendanceType: type, externalType: undefined }

/** What has to be known of somebody to invite them as a visitor. */
export const validateVisitorForm = (attendee: Attendee, visitPurpose: string | undefined) => ({
  firstNameValid: Boolean(attendee.firstName?.trim()),
  lastNameValid: Boolean(attendee.lastName?.trim()),
  visitorTypeValid: Boolean(attendee.externalSubType),
  visitPurposeValid: Boolean(visitPurpose),
})

export const hasVisitorDetails = (attendee: Attendee, visitPurpose: string | undefined): boolean =>
  Object.values(validateVisitorForm(attendee, visitPurpose)).every(Boolean)

/** As the calendar writes their name: "Elif Sarı", or "Sarı, Elif". */
export function splitName({
  name = '',
  displayName = name,
  email,
}: Attendee): Pick<Attendee, 'firstName' | 'lastName'> {
  if (displayName === email) return {}
  const [lastName = '', firstName] = displayName.split(/\s*,\s*/)
  if (firstName) return { firstName, lastName }
  const [first, ...others] = displayName.trim().split(/\s+/)
  return { firstName: first, lastName: others.join(' ') }
}

/** What most visitors are, and come for. */
export const findUsualVisit = () => ({
  type: eaVisitorsTypesHelper.getVisitorTypes()[0]?.value,
  purpose: eaVisitorsTypesHelper.getVisitPurposes()[0]?.value,
})

/** Enters a new visitor. One who is known by their address already is found by it later, and gets no id here. */
export async function enterVisitor(attendee: Attendee): Promise<Attendee> {
  const { firstName, lastName, externalSubType: visitorType, email, externalId, externalType } = attendee
  if (externalId || externalType !== Visitor) return attendee
  try {
    const created = await visitorsApiService.createVisitor({ firstName, lastName, visitorType, email })
    return { ...attendee, externalId: created?.id }
  } catch (failure) {
    if (isConflict(failure)) return attendee
    throw failure
  }
}
