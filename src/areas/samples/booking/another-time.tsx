import { availabilityClient } from '~/data/reservations/availability-client'
import type { ReservableQuery } from '~/data/reservations/availability-query'
import { Button } from '~/kit/buttons/button'
import { useLoaded } from '~/kit/layout/use-loaded'
import { BannerAlert } from '~/kit/media/banner-alert'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { criteriaHelper } from '~/platform/requests/criteria'
import { t } from '~/platform/texts/texts'
import { datetime } from '~/platform/time/format'
import { toWallClock } from '~/platform/time/time-zone-helper'
import type { BookingStore } from './booking-store'

/** Offers the next time at which something is free, when nothing is. */
export function AnotherTime({ store, query }: { store: BookingStore; query: ReservableQuery }) {
  const { result: next } = useLoaded(() => findNextFree(query))
  const { startAt, name } = next ?? {}
  if (!startAt || !name) return null
  const timeZone = store.range.timeZone ?? undefined
  return (
    <BannerAlert type="warning" message={t('SAMPLES.BOOKING.NOTHING_FREE', 'Nothing is free at that time.')}>
      <Button category="blind" size="small" onClick={() => store.moveTo(toWallClock(startAt, timeZone))}>
        {t('SAMPLES.BOOKING.NEXT_FREE', '{{name}} is: {{time}}', {
          name,
          time: datetime(startAt, undefined, timeZone),
        })}
      </Button>
    </BannerAlert>
  )
}

/** Nothing while a place is free. */
async function findNextFree(query: ReservableQuery) {
  const { startAt = '', endAt = '', locationId } = query
  const free = await availabilityClient.getReservableResourcesPost({
    ...query,
    reservableStatus: [ReservationEnums.ResourceStatus.Available],
    limit: 1,
  })
  if (free.items.length > 0) return undefined
  const minutes = (new Date(endAt).getTime() - new Date(startAt).getTime()) / 60_000
  const { items } = await availabilityClient.getReservableResourceSuggestions(
    criteriaHelper.withFilters(
      { limit: 1 },
      { locationid: locationId, startat: startAt, workspacereservationdurationinminutes: minutes },
    ),
  )
  return items[0]
}
