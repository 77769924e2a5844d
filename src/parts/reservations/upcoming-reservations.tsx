import { observer } from 'mobx-react-lite'
import { getDesksState } from '~/data/reservations/settings/places-state'
import { Button } from '~/kit/buttons/button'
import { VisuallyHidden } from '~/kit/buttons/visually-hidden'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { FailsAlone } from '~/kit/overlays/error-boundary'
import { LoadFailure } from '~/parts/screens/load-failure'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'
import { EventCard, EventCardSkeleton } from './event-card'
import { findNextStep } from './event-steps'
import * as styles from './upcoming-reservations.css'
import { useUpcomingReservations } from './use-upcoming-reservations'

interface Props {
  /** A load is over, well or badly. */
  onLoad?: () => void
  /** Beside each other, to be pushed along with a finger. */
  isStrip?: boolean
}

/** What the signed-in person has booked next. */
export const UpcomingReservations = observer(function UpcomingReservations({ onLoad, isStrip = false }: Props) {
  const { result: events, hasFailed, reload } = useUpcomingReservations(onLoad)
  const failure = hasFailed && (
    <LoadFailure
      text={t('EMPLOYEEAPP.HOME.LABELS.RESERVATIONS_NOT_LOADED', 'Your reservations didn’t load. They are safe.')}
      onTryAgain={reload}
    />
  )
  if (!events) return failure || <UpcomingReservationsSkeleton />
  if (events.length === 0) return failure || <NothingBooked />
  const firstDue = events.find((event) => findNextStep(event)?.isDue)
  return (
    <>
      {failure}
      <ul tabIndex={isStrip ? 0 : undefined} className={isStrip ? styles.strip : styles.list}>
        {events.map((event) => (
          <li key={event.id}>
            <FailsAlone record={event}>
              <EventCard event={event} isFirst={event === firstDue} />
            </FailsAlone>
          </li>
        ))}
      </ul>
    </>
  )
})

export const UpcomingReservationsSkeleton = () => (
  <div role="status">
    <VisuallyHidden>{t('COMMON.LABELS.LOADING', 'Loading')}</VisuallyHidden>
    <div aria-hidden className={styles.list}>
      <EventCardSkeleton />
      <EventCardSkeleton />
      <EventCardSkeleton />
    </div>
  </div>
)

const NothingBooked = observer(function NothingBooked() {
  const href = routerService.getHref(getDesksState())
  return (
    <EmptyState
      imageSrc="images/smcta/no-reservations.svg"
      title={t('EMPLOYEEAPP.HOME.LABELS.NO_RESERVATIONS', 'No reservations this week')}
      text={t('EMPLOYEEAPP.HOME.LABELS.NO_RESERVATIONS_HINT', 'Desks and rooms that you book appear here.')}
    >
      {href && <Button href={href}>{t('EMPLOYEEAPP.HOME.ACTIONS.FIND_DESK', 'Find a desk')}</Button>}
    </EmptyState>
  )
})
