import { attendanceClient } from './attendance-client'
import { availabilityClient } from './availability-client'
import { conciergeClient } from './concierge-client'
import { delegateClient } from './delegate-client'
import { eventClient } from './event-client'
import { externalReservationClient } from './external-reservation-client'
import { notificationConfigurationClient } from './notification-configuration-client'
import { providerClient } from './provider-client'
import { reservationClient } from './reservation-client'
import { resourceAdministrationClient } from './resource-administration-client'
import { resourceClient } from './resource-client'

/**
 * The organisation's places and who has booked them. What the home page loads takes the client of its subject instead,
 * since nobody there needs the rest.
 */
export const reservationApiService = {
  ...resourceClient,
  ...availabilityClient,
  ...reservationClient,
  ...eventClient,
  ...attendanceClient,
  ...conciergeClient,
  ...resourceAdministrationClient,
  ...providerClient,
  ...notificationConfigurationClient,
  ...delegateClient,
  ...externalReservationClient,
}
