import type { ReservableResource } from '~/data/reservations/availability/reservable-resource'
import { placeCards } from '~/data/reservations/places/place-cards'
import type { Resource } from '~/data/reservations/places/resource'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { calendarPluginService } from '../meeting/calendar-plugin-service'

type Place = Resource | ReservableResource

export const calendarPluginHelper = {
  processBuilding: (building: Resource) => ({
    ...placeCards.processBuilding(building),
    isMapViewSupported: Number.parseInt(String(building.sourceObject?.metadata?.poiCount), 10) > 0,
  }),

  /** Whether people can invite the place in their calendar. Others are only booked in the app; buildings need no calendar. */
  checkHasSupportedProvider: ({ type, provider }: Pick<Place, 'type' | 'provider'>): boolean =>
    type === ReservationEnums.ResourceType.Building || Boolean(provider),

  /** Whether the meeting is there, among other places too. */
  isCurrentSelectedResource: ({ id }: Pick<Place, 'id'>): boolean =>
    calendarPluginService.getMeeting().meeting.places.some(({ resource }) => resource?.id === id),
}
