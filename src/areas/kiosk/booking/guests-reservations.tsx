import { type ReactNode, useEffect, useEffectEvent } from 'react'
import type { LinkSession } from '~/data/reservations/availability/link-session'
import { getSessionInfo } from '~/data/reservations/availability/session-info'
import { browseReservationUIService } from '~/data/reservations/browse-reservation-ui-service'
import type { Checkpoint } from '~/data/reservations/rules/checkpoint'
import { writeMoment } from '~/data/reservations/times/time-labels'
import { Button } from '~/kit/buttons/button'
import { findSteps, isOrder } from '~/parts/checkpoints/find-steps'
import { onComingBack } from '~/platform/browser/coming-back'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { t } from '~/platform/texts/texts'
import { datetime, daysFromToday } from '~/platform/time/format'
import { GuestPage, GuestPageLoading, OtherWay } from '../shell/guest-page'
import { GuestsReservationsError } from '../shell/guests-reservations-error'
import { GuestsReservationsPasscode } from './guests-reservations-passcode'
import { findEnd, LengthChoice, useChosenLength } from './length-choice'
import { ownBookings } from './own-bookings'
import { type Door, useDoor } from './use-door'

const { Forbidden, NotFound } = RAZEnums.ErrorType
const { CheckpointStatus, EventStatus, ResourceStatus, WorkflowRule } = ReservationEnums

/** Where the code at a door leads people who don't work here: they book the place for now, with its passcode. */
export default function GuestsReservations() {
  const door = useDoor()
  const { session, code, reload } = door
  if (code === Forbidden) return <GuestsReservationsPasscode isAgain={Boolean(session)} onValidationPass={reload} />
  if (code === NotFound || (code && !session)) {
    return (
      <GuestsReservationsError errorCode={code}>
        {code !== NotFound && (
          <Button fullWidth onClick={reload}>
            {t('COMMON.ACTIONS.TRY_AGAIN', 'Try again')}
          </Button>
        )}
      </GuestsReservationsError>
    )
  }
  if (session === null) return <GuestsReservationsError errorCode={NotFound} />
  return session ? <Place door={door} session={session} /> : <GuestPageLoading />
}

interface Props {
  door: Door
  session: LinkSession
}

function Place({ door, session }: Props) {
  const lookAgain = useEffectEvent(() => {
    if (!door.isBusy) door.reload()
  })
  useEffect(() => {
    const timer = setInterval(() => lookAgain(), 60_000)
    const stop = onComingBack(() => lookAgain())
    return () => {
      clearInterval(timer)
      stop()
    }
  }, [])
  if (!session.currentEvent) return <FreePlace door={door} session={session} />
  if (ownBookings.has(session.currentReservation?.id)) return <OwnBooking door={door} session={session} />
  return (
    <PlacePage
      session={session}
      title={t('GUESTS.BOOKING.TAKEN', '{{place}} is taken until {{time}}', {
        place: nameOf(session),
        time: writeTime(session.currentEvent.endAt, session),
      })}
    />
  )
}

function FreePlace({ door, session }: Props) {
  const info = getSessionInfo(session)
  const length = useChosenLength(info)
  const { nextEvent } = session
  const place = nameOf(session)
  if (info.status !== ResourceStatus.Available || !length) {
    return (
      <PlacePage
        session={session}
        title={t('GUESTS.BOOKING.NOT_NOW', '{{place}} can’t be booked now', { place })}
        more={
          nextEvent &&
          t('GUESTS.BOOKING.NEXT', 'It is taken at {{time}}.', { time: writeTime(nextEvent.startAt, session) })
        }
      />
    )
  }
  const findOwnEnd = () => findEnd(length, new Date(), info, session.resource?.currentTimeZone)
  return (
    <PlacePage
      session={session}
      title={
        nextEvent
          ? t('GUESTS.BOOKING.FREE_UNTIL', '{{place}} is free until {{time}}', {
              place,
              time: writeTime(nextEvent.startAt, session),
            })
          : t('GUESTS.BOOKING.FREE', '{{place}} is free', { place })
      }
    >
      <LengthChoice info={info} chosen={length} />
      <Button
        category="onDeep"
        size="jumbo"
        fullWidth
        loading={door.isBusy}
        onClick={() => void door.book(findOwnEnd())}
      >
        {t('GUESTS.BOOKING.BOOK', 'Book {{place}} until {{time}}', { place, time: writeTime(findOwnEnd(), session) })}
      </Button>
    </PlacePage>
  )
}

function OwnBooking({ door, session }: Props) {
  const info = getSessionInfo(session)
  const length = useChosenLength(info)
  const { currentEvent: event, currentReservation: reservation } = session
  if (!event || !reservation) return null
  const names = { place: nameOf(session), time: writeTime(event.endAt, session) }
  const steps = findSteps(reservation.checkpoints).filter((checkpoint) => !isOrder(checkpoint))
  const isWaiting = [event.status, reservation.status].includes(EventStatus.NotConfirmed)
  const end = (
    <OtherWay disabled={door.isBusy} onClick={() => void door.end()}>
      {t('GUESTS.BOOKING.END', 'End it now')}
    </OtherWay>
  )

  if (steps.length > 0) {
    const openCheckpointModal = () =>
      void browseReservationUIService.openCheckpointModal(reservation, true).then(door.reload, door.reload)
    return (
      <PlacePage
        session={session}
        title={t('GUESTS.BOOKING.TO_DO', '{{place}} is kept for you until {{time}}', names)}
        more={t('GUESTS.BOOKING.TO_DO_TEXT', 'There is something to read or to answer first.')}
      >
        <Button category="onDeep" size="jumbo" fullWidth onClick={openCheckpointModal}>
          {t('GUESTS.REGISTRATION.GO_THROUGH', 'Go through it now')}
        </Button>
        {end}
      </PlacePage>
    )
  }
  if (isWaiting) {
    return (
      <PlacePage
        session={session}
        title={t('GUESTS.BOOKING.WAITS', '{{place}} isn’t yours yet', names)}
        more={
          reservation.checkpoints.some(isAwaitedApproval)
            ? t('GUESTS.BOOKING.WAITS_TEXT', 'Somebody has to approve it first. This page shows when they have.')
            : t(
                'GUESTS.BOOKING.TOO_LATE',
                'Something that it asks for wasn’t done in time. Please ask at the reception.',
              )
        }
      >
        {end}
      </PlacePage>
    )
  }
  if (event.status === EventStatus.Checkin) {
    return (
      <PlacePage
        session={session}
        title={t('GUESTS.BOOKING.OWN', '{{place}} is yours until {{time}}', names)}
        more={t('GUESTS.BOOKING.CHECK_IN_TEXT', 'Check in, or others can have it.')}
      >
        <Button category="onDeep" size="jumbo" fullWidth loading={door.isBusy} onClick={() => void door.checkIn()}>
          {t('GUESTS.BOOKING.CHECK_IN', 'Check in')}
        </Button>
        {end}
      </PlacePage>
    )
  }
  const later =
    length && info.status === ResourceStatus.Active ? findEnd(length, new Date(event.endAt), info) : undefined
  return (
    <PlacePage session={session} title={t('GUESTS.BOOKING.OWN', '{{place}} is yours until {{time}}', names)}>
      {length && later && (
        <>
          <p>{t('GUESTS.BOOKING.LONGER', 'Do you need it for longer?')}</p>
          <LengthChoice info={info} chosen={length} />
          <Button
            category="onDeep"
            size="jumbo"
            fullWidth
            loading={door.isBusy}
            onClick={() => void door.extend(later)}
          >
            {t('GUESTS.BOOKING.EXTEND', 'Keep it until {{time}}', { time: writeTime(later, session) })}
          </Button>
        </>
      )}
      {end}
    </PlacePage>
  )
}

const isAwaitedApproval = ({ status, reservationRule }: Checkpoint) =>
  status === CheckpointStatus.Pending && reservationRule?.type === WorkflowRule.RequireApproval

interface PageProps {
  session: LinkSession
  title: string
  more?: ReactNode
  children?: ReactNode
}

const PlacePage = ({ session: { resource }, title, more, children }: PageProps) => (
  <GuestPage
    title={title}
    lead={
      <>
        <p dir="auto">{[resource?.floorName, resource?.networkName].filter(Boolean).join(', ')}</p>
        {more && <p>{more}</p>}
      </>
    }
    actions={children}
  />
)

const nameOf = ({ resource }: LinkSession): string => resource?.name ?? ''

/** By the clocks of the place. */
function writeTime(moment: string | Date, { resource }: LinkSession): string {
  const zone = resource?.currentTimeZone
  return daysFromToday(moment, zone) === 0 ? datetime(moment, 't', zone) : writeMoment(moment, zone)
}
