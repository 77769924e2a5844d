import { useState } from 'react'
import type { Resource } from '~/data/reservations/places/resource'
import type { ListQuery } from '~/kit/lists/store/list-record'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { t } from '~/platform/texts/texts'
import { findAtPlace } from './event-criteria'
import { getEventFilters, getEventOrders } from './event-filters'
import { findEventType } from './event-types'
import { ReservationEventList } from './reservation-event-list'

/** What is booked of a place, or of all that lies in it. */
export function ResourceReservations({ place }: { place: Pick<Resource, 'id' | 'type'> }) {
  const eventType = findEventType('all')
  const where = findAtPlace(place)
  const isOnePlace = 'resourceids' in where
  const filters = getEventFilters(eventType).filter(({ name }) => !isOnePlace || name !== 'resourcetypes')
  const orders = getEventOrders(eventType)
  // The address is that of the page behind the place's editor.
  const [query, setQuery] = useState<ListQuery>({ sortBy: orders[0]?.value })
  return (
    <ReservationEventList
      bar={{ value: query, onChange: setQuery, filters, sortItems: orders }}
      list={{
        query,
        onSortChange: (sortBy) => setQuery({ ...query, sortBy }),
        onClearSearch: () => setQuery({ sortBy: query.sortBy }),
      }}
      eventType={eventType}
      where={where}
      isOnePlace={isOnePlace}
      emptyState={
        <EmptyState
          imageSrc="images/smcta/no-reservations.svg"
          title={t('RESERVATIONS.EMPTY.PLACE', 'This resource does not have any reservations')}
        />
      }
    />
  )
}
