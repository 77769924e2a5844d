import { CircleCheck, Clock, Hourglass, TriangleAlert } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import type { CSSProperties } from 'react'
import { eaReservationCalendarHelper } from '~/data/reservations/calendar/calendar-helper'
import type { CalendarEvent } from '~/data/reservations/calendar/calendar-layout'
import { describeEvent, nameOnCard, nameOtherSide, writeCardTime } from '~/data/reservations/calendar/calendar-labels'
import { Icon, type IconShape } from '~/kit/icons/icon'
import { Avatar } from '~/kit/media/avatar'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { getUserProfileImage } from '~/platform/requests/media-addresses'
import * as styles from './event-card.css'
import { isRepeated, type TimelineStore } from './timeline-store'

const { CalendarSource, EventStatus } = ReservationEnums

interface Props {
  event: CalendarEvent
  store: TimelineStore
  /**
   * How much of it fits: a line of the title, also the time, or also who has it. In a "column" the sign stands below the
   * title, and in a "slim" one the title runs down. With "none" only the tooltip says what it is.
   */
  room?: 'none' | 'little' | 'slim' | 'column' | 'some' | 'much'
  /** The row or column that it stands in, for the keyboard. */
  item?: number
  className?: string
  style?: CSSProperties
}

/** A booking in a calendar. It opens the booking; a right click, a long press or the menu key says what can be done. */
export const EaReservationsCalendarEventCard = observer(function EaReservationsCalendarEventCard({
  event,
  store,
  room = 'much',
  item,
  className = '',
  style,
}: Props) {
  const { organizer } = event
  const isMine = organizer !== null && organizer.id === store.myId
  const sign = signOf(event)
  const words = describeEvent(event)
  const isOfPlace = event.calendarSource === CalendarSource.Concierge
  return (
    <button
      type="button"
      // The calendar is one stop for the Tab key.
      tabIndex={item === undefined ? undefined : -1}
      data-item={item}
      data-event={event.id}
      data-look={lookOf(event, isMine)}
      data-room={room}
      className={`${styles.card} ${className}`}
      style={{
        ...style,
        '--status': eaReservationCalendarHelper.getEventStatusBackgroundColor(event.status)['background-color'],
      }}
      aria-label={words}
      title={words}
      onClick={(pressed) => !isRepeated(pressed) && store.openEvent(event)}
      onContextMenu={(pressed) => {
        pressed.preventDefault()
        store.open({ kind: 'event', event, trigger: pressed.currentTarget })
      }}
    >
      {room === 'much' && isOfPlace && organizer && !isMine && (
        <Avatar url={getUserProfileImage(organizer.id)} text={organizer.name} size={28} isDecorative />
      )}
      <span className={styles.words}>
        <b className={styles.title} dir="auto">
          {nameOnCard(event)}
        </b>{' '}
        {room === 'column' && sign && <Icon path={sign} size={16} className={styles.sign} />}
        {(room === 'some' || room === 'much') && <span className={styles.detail}>{writeCardTime(event)}</span>}{' '}
        {room === 'much' && !isOfPlace && (
          <span className={styles.detail} dir="auto">
            {nameOtherSide(event)}
          </span>
        )}
      </span>
      {room !== 'column' && sign && <Icon path={sign} size={16} className={styles.sign} />}
    </button>
  )
})

function signOf({ status, startAt }: CalendarEvent): IconShape | undefined {
  switch (status) {
    case EventStatus.Conflict:
      return TriangleAlert
    case EventStatus.Active:
      return CircleCheck
    case EventStatus.NotConfirmed:
      return Hourglass
    case EventStatus.Checkin:
      return hasBegun(startAt) ? Clock : undefined
    default:
      return undefined
  }
}

/** "marked" has the colour of its status. Nobody is awaited before it begins. */
function lookOf({ status, startAt }: CalendarEvent, isMine: boolean): 'clash' | 'mine' | 'past' | 'marked' | 'plain' {
  if (status === EventStatus.Conflict) return 'clash'
  if (status === EventStatus.Completed) return 'past'
  if (isMine) return 'mine'
  return status === EventStatus.Active || (status === EventStatus.Checkin && hasBegun(startAt)) ? 'marked' : 'plain'
}

const hasBegun = (startAt: string) => Date.parse(startAt) <= Date.now()
