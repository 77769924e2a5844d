import { ChevronRight } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { translateEventStatus, writeNextTime, writeTodaysTime } from '~/data/reservations/bookings/event-labels'
import type { ReservationEvent } from '~/data/reservations/bookings/reservation'
import { browseReservationUIService } from '~/data/reservations/browse-reservation-ui-service'
import { reservationSidebarHelper } from '~/data/reservations/dialogs/reservation-sidebar-helper'
import { Button } from '~/kit/buttons/button'
import { Pressable } from '~/kit/buttons/pressable'
import { Badge } from '~/kit/feedback/badge'
import { Skeleton, SkeletonText } from '~/kit/feedback/skeleton'
import { Icon } from '~/kit/icons/icon'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { listFacts } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { ReservationEventAttendees } from './confirmations/reservation-event-attendees'
import * as styles from './event-card.css'
import { findNextStep, type EventStep } from './event-steps'
import { PlacePicture } from './place-picture'

interface Props {
  event: ReservationEvent
  /** Whether its button may be the large one of the screen. */
  isFirst?: boolean
  /** What else people can do about it from here. */
  furtherSteps?: readonly EventStep[]
  /** Says who comes besides the person who looks. */
  showsPeople?: boolean
  /** Somebody decides about it. They read who asks, and open it for all else. */
  isForApprover?: boolean
  /** Opens it where more than its drawer belongs to that. */
  onOpen?: () => void
}

/** A booking in a list, with what there is to do about it now. It opens the booking as soon as there is a drawer for it. */
export const EventCard = observer(function EventCard({
  event,
  isFirst = false,
  furtherSteps = [],
  showsPeople = false,
  isForApprover = false,
  onOpen = () => reservationSidebarHelper.openEventSidebar(event),
}: Props) {
  const step = isForApprover ? undefined : findNextStep(event)
  const steps = step ? [...furtherSteps, step] : furtherSteps
  const isDue = step?.isDue ?? false
  const others = showsPeople ? findOthers(event, permissionHelper.getCurrentUserId()) : []
  const content = (
    <>
      <PlacePicture place={event.resource} size={isDue ? 64 : 48} />
      <span className={styles.words}>
        <b className={isDue ? styles.largeTitle : styles.title} dir="auto">
          {event.title}
        </b>
        {isDue ? (
          <span className={styles.details}>
            {writeTodaysTime(event)}
            <br />
            {listFacts(listPlaces(event))}
          </span>
        ) : (
          <span className={styles.detail}>
            {[isForApprover && event.organizer?.name, writeNextTime(event), listPlaces(event)[0]]
              .filter(Boolean)
              .join(' · ')}
          </span>
        )}
        <StateBadge event={event} className={styles.badge} />
      </span>
    </>
  )
  return (
    <div className={isDue ? styles.due : styles.row}>
      <Pressable className={styles.pressable} onClick={onOpen}>
        {content}
        {steps.length === 0 && others.length === 0 && <Icon path={ChevronRight} className={styles.arrow} />}
      </Pressable>
      <ReservationEventAttendees attendees={others} />
      {steps.length > 0 && (
        <div className={styles.steps}>
          {steps.map((step) => (
            <StepButton key={step.label} step={step} title={event.title} isFirst={isFirst} />
          ))}
        </div>
      )}
    </div>
  )
})

interface StepProps {
  step: EventStep
  /** Of the booking. */
  title: string
  isFirst?: boolean
}

/** Does what there is to do about a booking. */
export function StepButton({ step, title, isFirst = false }: StepProps) {
  const [isBusy, setIsBusy] = useState(false)
  async function run() {
    setIsBusy(true)
    await step.run()
    setIsBusy(false)
  }

  const button = { loading: isBusy, 'aria-label': `${step.label}: ${title}`, onClick: () => void run() }
  if (!step.isDue) {
    return (
      <Button {...button} category="blind" size="small">
        {step.label}
      </Button>
    )
  }
  return (
    <Button
      {...button}
      category={isFirst ? 'primary' : 'secondary'}
      size={isFirst ? 'jumbo' : 'large'}
      icon={step.icon}
      fullWidth
    >
      {step.label}
    </Button>
  )
}

/** Has the height of a booking without a button. */
export const EventCardSkeleton = () => (
  <div className={styles.row}>
    <div className={styles.content}>
      <Skeleton width={48} height={48} borderRadius={12} />
      <span className={styles.words}>
        <SkeletonText width="60%" />
        <span className={styles.detail}>
          <SkeletonText width="80%" />
        </span>
      </span>
    </div>
  </div>
)

/** What isn't as it should be, or not yet. */
export function StateBadge({ event, className }: { event: ReservationEvent; className?: string }) {
  const { Conflict, NotConfirmed, PendingApproval } = ReservationEnums.EventStatus
  const status = browseReservationUIService.getEventStatus(event)
  if (event.syncStatus === ReservationEnums.EventSyncStatus.InProgress) {
    return (
      <Badge className={className}>
        {t('EMPLOYEEAPP.RESERVATIONS.LABELS.SYNCHRONISING', 'Being entered in the calendar')}
      </Badge>
    )
  }
  if (status !== Conflict && status !== NotConfirmed && status !== PendingApproval) return null
  return (
    <Badge tone={status === Conflict ? 'bad' : 'warn'} className={className}>
      {status === PendingApproval
        ? t('EMPLOYEEAPP.RESERVATIONS.LABELS.WAITING_FOR_APPROVAL', 'Waiting for approval')
        : translateEventStatus(status)}
    </Badge>
  )
}

/** Who comes besides somebody who is clear. */
export const findOthers = ({ attendees }: Pick<ReservationEvent, 'attendees'>, personId: string | undefined) =>
  attendees.filter(({ userId }) => !userId || userId !== personId)

/** The place and what it lies in, the nearest first. Many bookings are called like their place, and a building lies in itself. */
function listPlaces({ title, resource }: ReservationEvent): string[] {
  const names = new Set([resource?.name, resource?.floorName, resource?.networkName])
  return [...names].flatMap((name) => (name && name !== title ? [name] : []))
}
