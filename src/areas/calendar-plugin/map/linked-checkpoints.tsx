import { useRef } from 'react'
import { eventCheckpoints } from '~/data/reservations/bookings/event-checkpoints'
import { eventClient } from '~/data/reservations/bookings/event-client'
import { writeEventTime } from '~/data/reservations/bookings/event-labels'
import type { ReservationEvent } from '~/data/reservations/bookings/reservation'
import { Button } from '~/kit/buttons/button'
import { Spinner } from '~/kit/feedback/spinner'
import { MessagePage } from '~/kit/layout/message-page'
import { useLoaded } from '~/kit/layout/use-loaded'
import { confirmReservation } from '~/parts/reservations/event-steps'
import { LoadFailure } from '~/parts/screens/load-failure'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { isForbidden, isGone } from '~/platform/requests/request-service'
import { t } from '~/platform/texts/texts'
import { UnknownLink } from './plan-parts'

/** What somebody has to read, answer or agree to before a meeting. It opens at once, and can be opened again. */
export function LinkedCheckpoints({ eventId }: { eventId: string }) {
  const hasOpened = useRef(false)
  const {
    result: event,
    hasFailed,
    failure,
    reload,
  } = useLoaded(
    () => eventClient.getEvent(eventId),
    (read) => {
      if (read && !hasOpened.current && isAsked(read)) void confirm(read)
      hasOpened.current ||= Boolean(read)
    },
  )
  async function confirm({ reservation }: ReservationEvent): Promise<void> {
    if (reservation) await confirmReservation(reservation, 'gcal')
    reload()
  }

  if (event === null || isGone(failure) || isForbidden(failure)) return <UnknownLink />
  if (hasFailed && !event) {
    const title = t('PLUGIN.CALENDAR.MAP.MEETING_FAILED', 'We can’t look up this meeting right now')
    return <LoadFailure title={title} onTryAgain={reload} />
  }
  if (!event) return <Spinner size="large" />
  return (
    <MessagePage title={event.title} desc={describe(event)}>
      {isAsked(event) ? (
        <Button size="large" onClick={() => void confirm(event)}>
          {t('EMPLOYEEAPP.RESERVATIONS.ACTIONS.CONFIRM', 'Confirm')}
        </Button>
      ) : (
        <p role="status">{writeStanding(event)}</p>
      )}
    </MessagePage>
  )
}

const isAsked = (event: ReservationEvent) => eventCheckpoints.processCheckpoints(event).activeCheckpoints.length > 0

const describe = (event: ReservationEvent) => [writeEventTime(event), event.resource?.name].filter(Boolean).join(' · ')

function writeStanding({ status }: ReservationEvent): string {
  const { Cancelled, NotConfirmed } = ReservationEnums.EventStatus
  if (status === Cancelled) return t('PLUGIN.CALENDAR.MAP.CANCELLED', 'This meeting was canceled.')
  return status === NotConfirmed
    ? t('PLUGIN.CALENDAR.MAP.NOT_CONFIRMED', 'There’s nothing for you to do now, but it isn’t confirmed yet.')
    : t('PLUGIN.CALENDAR.MAP.ALL_DONE', 'There’s nothing left for you to do before it.')
}
