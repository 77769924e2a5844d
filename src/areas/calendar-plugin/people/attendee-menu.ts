import { MapPin, Pencil, UserMinus, UserPlus, Video } from 'lucide-react'
import type { ExternalAttendee } from '~/data/reservations/outside-calendars/external-reservation-mapper'
import type { MenuGroup } from '~/kit/overlays/menu-entries'
import { modalService } from '~/platform/dialogs'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { t } from '~/platform/texts/texts'
import { calendarPluginService } from '../meeting/calendar-plugin-service'
import { comesAsVisitor } from '../meeting/meeting'
import { changeAttendanceType, hasVisitorDetails } from './attendee-form'

const { InPerson, Virtual, Visitor } = ReservationEnums.AttendanceType

/** What can be done about somebody who is invited. Empty when that's nothing. */
export function findAttendeeMenu(entry: ExternalAttendee): MenuGroup[] {
  const { canChooseAttendance, canInviteVisitors } = calendarPluginService.getMeeting().meeting
  const isVisitor = comesAsVisitor(entry)
  const { attendanceType, userId, externalId } = entry.attendee
  const isKnown = Boolean(userId || externalId || entry.referenceId)
  const ways = [
    {
      value: 'inPerson',
      label: nameAttendance(InPerson),
      icon: MapPin,
      isSelected: !isVisitor && attendanceType !== Virtual,
    },
    {
      value: 'virtual',
      label: nameAttendance(Virtual),
      icon: Video,
      isSelected: !isVisitor && attendanceType === Virtual,
    },
    ...(canInviteVisitors && !entry.isOrganizer
      ? [
          isKnown || isVisitor
            ? { value: 'visitor', label: nameAttendance(Visitor), icon: UserPlus, isSelected: isVisitor }
            : {
                value: 'inviteVisitor',
                label: t('PLUGIN.CALENDAR.PEOPLE.INVITE_VISITOR', 'Invite as a visitor'),
                icon: UserPlus,
              },
        ]
      : []),
  ]
  const details = { value: 'edit', label: t('PLUGIN.CALENDAR.PEOPLE.EDIT', 'Change details'), icon: Pencil }
  const removal = { value: 'remove', label: t('COMMON.ACTIONS.REMOVE', 'Remove'), icon: UserMinus, isNegative: true }
  return [
    {
      header: t('EMPLOYEEAPP.RESERVATIONS.LABELS.HOW_THEY_COME', 'Takes part'),
      items: canChooseAttendance ? ways : [],
    },
    {
      insertDivider: true,
      // A meeting without whoever has called it would be another one.
      items: [...(canChooseAttendance ? [details] : []), ...(entry.isOrganizer ? [] : [removal])],
    },
  ].filter(({ items }) => items.length > 0)
}

export function onAttendeeMenuClick(value: string, entry: ExternalAttendee): void {
  const { meeting, updateAttendees, removeAttendees } = calendarPluginService.getMeeting()
  if (value === 'remove') void removeAttendees([entry])
  else if (value === 'edit') void edit(entry)
  else if (value === 'inviteVisitor') void edit(entry, true)
  else if (value === 'visitor' && !hasVisitorDetails(entry.attendee, meeting.visitPurpose)) void edit(entry, true)
  else void updateAttendees([{ ...entry, attendee: changeAttendanceType(entry.attendee, types[value] ?? InPerson) }])
}

const types: Readonly<Record<string, string>> = { inPerson: InPerson, virtual: Virtual, visitor: Visitor }

async function edit(entry: ExternalAttendee, inviteAsVisitor = false): Promise<void> {
  const { meeting, updateAttendees } = calendarPluginService.getMeeting()
  const { canInviteVisitors, visitPurpose } = meeting
  const answer = await modalService.ask({
    component: 'calendarPluginEditAttendeeModal',
    windowClass: 'modal-plugin-edit-attendee',
    resolve: { model: entry, options: { visitorControlsEnabled: canInviteVisitors, visitPurpose, inviteAsVisitor } },
  })
  if (answer) await updateAttendees([answer.attendee], answer.purpose)
}

/** How somebody comes; nothing where nobody can choose that. */
export function getAttendanceTypeLabel(entry: ExternalAttendee): string | undefined {
  if (!calendarPluginService.getMeeting().meeting.canChooseAttendance) return undefined
  return nameAttendance(comesAsVisitor(entry) ? Visitor : entry.attendee.attendanceType)
}

export function nameAttendance(type: string | undefined): string {
  if (type === Virtual) return t('EMPLOYEEAPP.RESERVATIONS.LABELS.VIRTUAL', 'Online')
  if (type === Visitor) return t('EMPLOYEEAPP.RESERVATIONS.LABELS.AS_VISITOR', 'As a visitor')
  return t('EMPLOYEEAPP.RESERVATIONS.LABELS.IN_PERSON', 'In person')
}
