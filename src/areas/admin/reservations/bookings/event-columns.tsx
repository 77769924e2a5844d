import { Repeat } from 'lucide-react'
import { getEventStatus } from '~/data/reservations/bookings/event-labels'
import type { ReservationEvent } from '~/data/reservations/bookings/reservation'
import { browseReservationUIService } from '~/data/reservations/browse-reservation-ui-service'
import { userService } from '~/data/users/user-service'
import { Badge } from '~/kit/feedback/badge'
import { Icon } from '~/kit/icons/icon'
import type { TableColumn } from '~/kit/lists/table/table-columns'
import type { TableRecord } from '~/kit/lists/table/table-record'
import { Avatar } from '~/kit/media/avatar'
import { DateBadge } from '~/kit/media/badges'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { t } from '~/platform/texts/texts'
import { datetime } from '~/platform/time/format'
import * as cells from '../places/place-columns.css'
import * as styles from './event-list.css'
import { findEventDays } from '~/data/reservations/bookings/event-days'
import { readableName } from '~/platform/texts/names'
import { writeEventStatus } from './event-status'
import { getDateTimeLabel } from './event-times'
import { ReservationAdminMultiResourcePopover } from './multi-resource-popover'
import { reservationReservationsHelper } from './reservation-reservations-helper'

export type ListedEvent = TableRecord & { id: string; title: string; record: ReservationEvent }

export const toEventRow = (record: ReservationEvent): ListedEvent => ({
  id: record.id,
  title: record.title,
  record,
  _ActionMenu: [{ items: reservationReservationsHelper.getTableContextMenu(record) }],
})

/** In the list of one place, each reservation opens with what it is about. */
export const getEventColumns = (isOnePlace: boolean): TableColumn<ListedEvent>[] => [
  { name: 'thumbnail', template: ({ item }) => <FirstDay event={item.record} /> },
  ...(isOnePlace ? [] : [places()]),
  {
    name: 'title',
    label: t('RESERVATIONS.LIST.DETAILS', 'Details'),
    width: '2fr',
    class: isOnePlace ? undefined : 'hide-column-sm',
    template: ({ item }) => <ReservationEventDetails event={item.record} />,
  },
  {
    name: 'startAt',
    label: t('RESERVATIONS.LIST.WHEN', 'Date / Time'),
    width: '2fr',
    template: ({ item }) => <DateAndTime event={item.record} />,
  },
  {
    name: 'status',
    label: t('COMMON.LABELS.STATUS', 'Status'),
    sortable: false,
    width: 152,
    template: ({ item }) => <ReservationResourceStatusIcon event={item.record} />,
  },
]

const places = (): TableColumn<ListedEvent> => ({
  name: 'resources',
  label: t('RESERVATIONS.LIST.RESERVATION', 'Reservation'),
  sortable: false,
  template: ({ item }) => <Places event={item.record} />,
})

interface Props {
  event: ReservationEvent
}

function FirstDay({ event }: Props) {
  const day = findEventDays(event).first.toString()
  return <DateBadge month={datetime(day, 'MMM')} day={datetime(day, 'DD')} size={44} />
}

function Places({ event: { title, organizer, resource, resources } }: Props) {
  if (resources.length > 1) return <ReservationAdminMultiResourcePopover resources={resources} />
  return (
    <span className={cells.lines}>
      <bdi className={cells.name}>{resource && readableName(resource.name)}</bdi>
      {/* A building lies in itself. */}
      <bdi className={cells.note}>
        {[resource?.floorName, resource?.networkName].filter((name) => name && name !== resource?.name).join(', ')}
      </bdi>
      {/* Many are called like their place. */}
      <bdi className={styles.onPhone}>
        {[title === resource?.name ? '' : title, organizer?.name].filter(Boolean).join(' · ')}
      </bdi>
    </span>
  )
}

/** What it is about, and who has booked it. */
function ReservationEventDetails({ event: { title, organizer } }: Props) {
  return (
    <span className={styles.withSign}>
      {organizer && (
        <Avatar url={userService.getUserAvatar(organizer.id)} text={organizer.name} size={32} isDecorative />
      )}
      <span className={cells.lines}>
        <bdi className={`${cells.fact} ${styles.title}`}>{title}</bdi>
        <bdi className={cells.note}>{organizer?.name}</bdi>
      </span>
    </span>
  )
}

function DateAndTime({ event }: Props) {
  const { time, date, multiDayProgress } = getDateTimeLabel(event)
  return (
    <span className={cells.lines}>
      <bdi className={cells.fact}>{multiDayProgress ? `${time} (${multiDayProgress})` : time}</bdi>
      {event.recurrence ? (
        <span className={styles.withSign}>
          <Icon path={Repeat} size={14} />
          <bdi className={cells.note}>{browseReservationUIService.getRecurrenceLabel(event.recurrence)}</bdi>
        </span>
      ) : (
        <bdi className={cells.note}>{date}</bdi>
      )}
    </span>
  )
}

const { Active, Conflict, NotConfirmed, Pending, PendingApproval } = ReservationEnums.EventStatus

function ReservationResourceStatusIcon({ event }: Props) {
  const status = getEventStatus(event)
  return status && <Badge tone={tones[status]}>{writeEventStatus(status)}</Badge>
}

const tones: Readonly<Record<string, 'good' | 'warn' | 'bad'>> = {
  [Pending]: 'good',
  [Active]: 'good',
  [NotConfirmed]: 'warn',
  [PendingApproval]: 'warn',
  [Conflict]: 'bad',
}
