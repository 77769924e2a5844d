/*
 * Renders a one-line offer to book the same desk again tomorrow, or nothing. Two questions go out
 * together: whether tomorrow already has a live booking, and what the booking history holds. The
 * first desk in that history supplies the place, the hour and the length, and a second request
 * checks whether it is available then. A failure in any of these counts as no offer, so nobody
 * sees an error. The button passes on the very filters that were checked.
 */
import { type CalendarDateTime, toCalendarDate, toCalendarDateTime } from '@internationalized/date'
import { observer } from 'mobx-react-lite'
import { useEffect, useEffectEvent } from 'react'
import { availabilityClient } from '~/data/reservations/availability/availability-client'
import type { ReservableResource } from '~/data/reservations/availability/reservable-resource'
import { reservationFiltersHelper } from '~/data/reservations/availability/reservation-filters-helper'
import type { WorkspaceFilters } from '~/data/reservations/availability/workspace-filters'
import { eventClient } from '~/data/reservations/bookings/event-client'
import type { ReservationEvent } from '~/data/reservations/bookings/reservation'
import { onReservationChange } from '~/data/reservations/bookings/reservation-changes'
import { browseReservationUIService } from '~/data/reservations/browse-reservation-ui-service'
import { getPlacePhoto } from '~/data/reservations/places/place-photo'
import { Button } from '~/kit/buttons/button'
import { Thumbnail } from '~/kit/media/thumbnail'
import { useLoaded } from '~/kit/layout/use-loaded'
import { signOf } from '~/parts/reservations/place-picture'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { t } from '~/platform/texts/texts'
import { toInstant, toWallClock } from '~/platform/time/time-zone-helper'
import { openPlace } from './open-place'
import * as styles from './reservation-nudge.css'

const { EventStatus, ResourceStatus, ResourceType } = ReservationEnums

/** Offers the desk that somebody booked last, while they have booked nothing for tomorrow and it is free. */
export const ReservationNudge = observer(function ReservationNudge() {
  const { result: offer, reload } = useLoaded(() => findOffer().catch(() => undefined))
  const lookAgain = useEffectEvent(reload)
  // Registered once, while the effect event still reaches the latest reload. What
  // onReservationChange returns serves as the cleanup. A booking made elsewhere can thus make the
  // offer appear or go.
  useEffect(() => onReservationChange(() => lookAgain()), [])
  if (!offer) return null
  const { desk, filters } = offer
  return (
    <aside className={styles.line}>
      <Thumbnail imageSrc={getPlacePhoto(desk, 'image-small')} kind={signOf(desk)} size={40} />
      <p className={styles.words}>
        {t('EMPLOYEEAPP.PLACES.LABELS.NUDGE', 'Coming tomorrow? {{name}} is free.', {
          name: desk.name,
        })}
      </p>
      <Button category="blind" size="small" onClick={() => openPlace(desk, filters)}>
        {t('EMPLOYEEAPP.PLACES.ACTIONS.NUDGE', 'Book again')}
      </Button>
    </aside>
  )
})

interface Offer {
  desk: ReservableResource
  /** Tomorrow, at the same time as the last time. */
  filters: WorkspaceFilters
}

async function findOffer(): Promise<Offer | undefined> {
  const [isBooked, { events }] = await Promise.all([
    hasBookingTomorrow(),
    browseReservationUIService.getReservationHistory(),
  ])
  // The first match wins, so this relies on the history coming with the latest booking first.
  const last = events.find(({ resource }) => resource?.type === ResourceType.Space)
  if (isBooked || !last?.resource) return undefined
  const filters = atSameTimeTomorrow(last)
  const { items } = await availabilityClient.getReservableResourcesPost({
    ...reservationFiltersHelper.getReservablesCriteriaFiltersPost(filters),
    resourceIds: [last.resource.id],
    includeSourceObject: true,
  })
  // An empty answer or another status leaves this undefined, and then there is no offer.
  const desk = items.find(({ reservableStatus }) => reservableStatus === ResourceStatus.Available)
  return desk && { desk, filters }
}

async function hasBookingTomorrow(): Promise<boolean> {
  // Dropping the time gives midnight, so the window runs from 00:00 tomorrow to 00:00 the day
  // after. The day is added on the wall clock, before turning it into an instant, so a day of 23
  // or 25 hours is still covered whole.
  const start = toCalendarDateTime(toCalendarDate(tomorrow()))
  // One hit is enough to know, hence the limit of 1. Bookings in other statuses don't stop the
  // offer.
  const { items } = await eventClient.getMyEvents({
    limit: 1,
    status: [EventStatus.NotConfirmed, EventStatus.Pending, EventStatus.Checkin, EventStatus.Active].join(', '),
    filters: [
      { key: 'startat', value: toInstant(start) },
      { key: 'endat', value: toInstant(start.add({ days: 1 })) },
    ],
  })
  return items.length > 0
}

const tomorrow = (timeZone?: string): CalendarDateTime => toWallClock(Date.now(), timeZone).add({ days: 1 })

function atSameTimeTomorrow({ startAt, endAt, isAllDay, resource }: ReservationEvent): WorkspaceFilters {
  // The hour is read on the clock of the place, not of the device. A booking from 09:00 to 11:30
  // there gives tomorrow at 09:00 and 9,000,000 / 60,000 = 150 minutes.
  const timeZone = resource?.currentTimeZone ?? resource?.timeZone
  const { hour, minute } = toWallClock(startAt, timeZone)
  return {
    ...reservationFiltersHelper.getDefaultWorkspaceFilters(),
    startDate: tomorrow(timeZone).set({ hour, minute, second: 0, millisecond: 0 }),
    duration: isAllDay ? ReservationEnums.Duration.AllDay : (Date.parse(endAt) - Date.parse(startAt)) / 60_000,
    timeZone,
  }
}
