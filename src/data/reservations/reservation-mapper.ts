import { ifFilled } from '~/platform/records'
import { availabilityMapper } from './availability/availability-mapper'
import type { LinkSession, ServerLinkSession } from './availability/link-session'
import { reservableResourceMapper } from './availability/reservable-resource-mapper'
import { eventMapper } from './bookings/event-mapper'
import { providerMapper } from './outside-calendars/provider-mapper'
import { administrationMapper } from './people/administration-mapper'
import { mapAttendeesToResource } from './people/attendee-profiles'
import { resourceMapper } from './places/resource-mapper'
import { configurationMapper } from './settings/configuration-mapper'
import { notificationConfigurationMapper } from './settings/notification-configuration-mapper'

/** Makes the console's records of what the server sends. Where nothing may come, wrap it in `ifFilled`. */
export const reservationMapper = {
  ...resourceMapper,
  ...reservableResourceMapper,
  ...eventMapper,
  ...availabilityMapper,
  ...configurationMapper,
  ...administrationMapper,
  ...providerMapper,
  ...notificationConfigurationMapper,
  mapAttendeesToResource,

  /** A guest's. Null when the server knows of none. */
  mapLinkSession: ifFilled(
    ({ resource, currentReservation, currentEvent, nextEvent, ...sent }: ServerLinkSession): LinkSession => ({
      ...sent,
      resource: ifFilled(resourceMapper.mapResource)(resource),
      currentReservation: ifFilled(eventMapper.mapReservation)(currentReservation),
      currentEvent: ifFilled(eventMapper.mapEvent)(currentEvent),
      nextEvent: ifFilled(eventMapper.mapEvent)(nextEvent),
    }),
  ),
}
