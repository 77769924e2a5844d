import { ifFilled } from '~/platform/records'
import { administrationMapper } from './administration-mapper'
import { mapAttendeesToResource } from './attendee-profiles'
import { availabilityMapper } from './availability-mapper'
import { configurationMapper } from './configuration-mapper'
import { eventMapper } from './event-mapper'
import type { LinkSession, ServerLinkSession } from './link-session'
import { notificationConfigurationMapper } from './notification-configuration-mapper'
import { providerMapper } from './provider-mapper'
import { reservableResourceMapper } from './reservable-resource-mapper'
import { resourceMapper } from './resource-mapper'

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
