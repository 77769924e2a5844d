import { useState } from 'react'
import { GuestFailure, guestReservationService } from '~/data/guest-links/guest-reservation-service'
import type { LinkSession } from '~/data/reservations/availability/link-session'
import { useLoaded } from '~/kit/layout/use-loaded'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { guestAccessHelper } from '~/platform/session/guest-access'
import { t } from '~/platform/texts/texts'
import { createFailureMessage } from '~/platform/toasts'
import { ownBookings } from './own-bookings'

const { Forbidden } = RAZEnums.ErrorType

export type Door = ReturnType<typeof useDoor>

/** The place whose code a guest has scanned, and what they do with it. */
export function useDoor() {
  const { result: session, hasFailed, failure, reload } = useLoaded(guestReservationService.getSession)
  const [isBusy, setIsBusy] = useState(false)

  /** `isDone` finds out, in what the server has afterwards, whether it has worked although no answer came. */
  async function run(action: () => Promise<unknown>, isDone: (session: LinkSession) => boolean): Promise<void> {
    if (isBusy) return
    setIsBusy(true)
    failureMessage.clear()
    try {
      await action()
    } catch (reason) {
      const latest = await guestReservationService.getSession().catch(() => null)
      // Without a session the passcode is asked for, and says enough.
      if (hasSession() && !(latest && isDone(latest))) failureMessage.show(describe(reason))
    }
    setIsBusy(false)
    reload()
  }

  const event = session?.currentEvent
  return {
    session,
    code: hasFailed ? codeOf(failure) : undefined,
    reload,
    isBusy,

    book: (endAt: Date) => {
      const startAt = new Date()
      const zone = session?.resource?.currentTimeZone
      const isOurs = ({ currentEvent }: LinkSession) =>
        currentEvent !== null && Math.abs(Date.parse(currentEvent.startAt) - startAt.getTime()) < 1000
      return run(
        async () => {
          const reservation = await guestReservationService.createReservation({
            resources: session?.resource ? [{ id: session.resource.id }] : undefined,
            startAt: startAt.toISOString(),
            endAt: endAt.toISOString(),
            startTimeZone: zone,
            endTimeZone: zone,
          })
          if (reservation) ownBookings.add(reservation.id)
        },
        (latest) => {
          const isDone = isOurs(latest)
          if (isDone && latest.currentReservation) ownBookings.add(latest.currentReservation.id)
          return isDone
        },
      )
    },
    extend: (endAt: Date) =>
      run(
        () => guestReservationService.extendEvent({ id: event?.id ?? '', endAt: endAt.toISOString() }),
        ({ currentEvent }) => currentEvent?.endAt !== event?.endAt,
      ),
    checkIn: () =>
      run(
        () => guestReservationService.checkinEvent(event?.id ?? ''),
        ({ currentEvent }) => currentEvent?.status !== event?.status,
      ),
    end: () =>
      run(
        () => guestReservationService.endEvent(event?.id ?? ''),
        ({ currentEvent }) => currentEvent?.id !== event?.id,
      ),
  }
}

const failureMessage = createFailureMessage()

const hasSession = () => guestAccessHelper.getDetails()?.session !== undefined
const codeOf = (failure: unknown) =>
  failure instanceof GuestFailure ? failure.code : RAZEnums.ErrorType.InternalServerError

function describe(failure: unknown): string {
  const code = codeOf(failure)
  if (code === Forbidden) return t('GUESTS.BOOKING.FORBIDDEN', 'Guests can’t do that here.')
  return code.startsWith('4')
    ? t('GUESTS.BOOKING.REFUSED', 'That isn’t possible anymore. Have a look at what is free now.')
    : t('GUESTS.BOOKING.NO_ANSWER', 'That didn’t work. Please try again.')
}
