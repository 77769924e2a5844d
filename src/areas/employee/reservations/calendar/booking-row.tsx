import { EllipsisVertical } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { eaReservationCalendarHelper } from '~/data/reservations/calendar/calendar-helper'
import { nameEvent, nameOnCard } from '~/data/reservations/calendar/calendar-labels'
import type { CalendarFilters } from '~/data/reservations/calendar/calendar-filters'
import { asCalendarEvent, type CalendarEvent } from '~/data/reservations/calendar/calendar-layout'
import { translateEventStatus } from '~/data/reservations/bookings/event-labels'
import type { ReservationEvent } from '~/data/reservations/bookings/reservation'
import { IconButton } from '~/kit/buttons/icon-button'
import { Pressable } from '~/kit/buttons/pressable'
import { Badge } from '~/kit/feedback/badge'
import { Skeleton, SkeletonText } from '~/kit/feedback/skeleton'
import { Avatar } from '~/kit/media/avatar'
import { Menu } from '~/kit/overlays/menu'
import { ReservationEventAttendees } from '~/parts/reservations/confirmations/reservation-event-attendees'
import { findOthers, StateBadge, StepButton } from '~/parts/reservations/event-card'
import { type EventStep, findNextStep } from '~/parts/reservations/event-steps'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { getUserProfileImage } from '~/platform/requests/media-addresses'
import { listFacts } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { datetime } from '~/platform/time/format'
import { openCalendarEvent } from '../open-event'
import * as styles from './booking-row.css'

const { CalendarSource, EventStatus } = ReservationEnums
const { Active, Completed, Conflict } = EventStatus

interface Props {
  booking: ReservationEvent
  filters: CalendarFilters
  /** It was pressed, and somebody else has cancelled it. */
  onGone: () => void
}

/** When, who, what and where, and what there is to do about it now. */
export const BookingRow = observer(function BookingRow({ booking, filters, onGone }: Props) {
  // Here, since it may become known only later what people may do.
  const event = asCalendarEvent(
    booking,
    filters.calendarSource,
    filters.resources.map(({ id }) => id),
  )
  const { organizer, startAt, endAt, isAllDay, resources, resource, status } = event
  const steps = listSteps(event)
  const laterSteps = steps.filter(({ isDue }) => !isDue)
  const title = nameOnCard(event)
  const placeNames = resources.flatMap((one) => one.resource?.name ?? [])
  const place = placeNames.length > 0 ? listFacts(placeNames) : resource?.name
  // Whose it is, unless that is what people read first.
  const details = [organizer?.name, place].filter((text) => text && text !== title)
  return (
    <div className={status === Completed ? styles.pastRow : styles.row}>
      <Pressable className={styles.content} onClick={() => void openCalendarEvent(event, onGone)}>
        <span className={styles.times}>
          {isAllDay ? (
            <b>{t('COMMON.LABELS.ALL_DAY', 'All day')}</b>
          ) : (
            <>
              <b>{datetime(startAt, 'LT')}</b>
              <span className={styles.end}>{datetime(endAt, 'LT')}</span>
            </>
          )}
        </span>
        <Avatar url={organizer && getUserProfileImage(organizer.id)} text={organizer?.name} size={40} isDecorative />
        <span className={styles.words}>
          <span className={styles.names}>
            <b className={styles.title} dir="auto">
              {title}
            </b>
            <span className={styles.place} dir="auto">
              {details.join(' · ')}
            </span>
          </span>
          {status === Active ? <Badge tone="good">{translateEventStatus(status)}</Badge> : <StateBadge event={event} />}
        </span>
      </Pressable>
      <ReservationEventAttendees attendees={findOthers(booking, organizer?.id)} />
      {steps
        .filter(({ isDue }) => isDue)
        .map((step) => (
          // The page is about all of them: none has the large button.
          <StepButton key={step.label} step={{ ...step, isDue: false }} title={nameEvent(event)} />
        ))}
      {laterSteps.length > 0 && (
        <Menu
          title={nameEvent(event)}
          align="end"
          items={laterSteps.map(({ label, icon }) => ({ value: label, label, icon }))}
          onAction={(label) => void laterSteps.find((step) => step.label === label)?.run()}
        >
          <IconButton
            category="iconNeutral"
            size="small"
            icon={EllipsisVertical}
            iconA11yMessage={`${t('COMMON.LABELS.MORE_ACTIONS', 'More actions')}: ${nameEvent(event)}`}
          />
        </Menu>
      )}
    </div>
  )
})

/** What has to be done stands on the row, the rest in its menu. Nothing for those who may only look. */
function listSteps(event: CalendarEvent): EventStep[] {
  if (!eaReservationCalendarHelper.getEventPermission(event).canEdit) return []
  const change = async () => void eaReservationCalendarHelper.openEditEventSidebar(event)
  const steps = [findNextStep(event, event.calendarSource === CalendarSource.Concierge)]
  if (event.status === Conflict) {
    steps.unshift({ label: t('EMPLOYEEAPP.RESERVATIONS.ACTIONS.SOLVE', 'Solve'), isDue: true, run: change })
  }
  if (event.status === Active) {
    steps.unshift({ label: t('EMPLOYEEAPP.RESERVATIONS.ACTIONS.EXTEND', 'Extend'), isDue: false, run: change })
  }
  return steps.filter((step) => step !== undefined)
}

export const BookingRowSkeleton = () => (
  <div className={styles.row}>
    <div className={styles.content}>
      <span className={styles.times}>
        <SkeletonText width={48} />
      </span>
      <Skeleton width={40} height={40} circle />
      <span className={styles.words}>
        <SkeletonText width="60%" />
        <SkeletonText width="30%" />
      </span>
    </div>
  </div>
)
