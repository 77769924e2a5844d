import { availabilityClient } from './availability/availability-client'
import { eventClient } from './bookings/event-client'
import { reservationClient } from './bookings/reservation-client'
import { externalReservationClient } from './outside-calendars/external-reservation-client'
import { providerClient } from './outside-calendars/provider-client'
import { attendanceClient } from './people/attendance-client'
import { conciergeClient } from './people/concierge-client'
import { delegateClient } from './people/delegate-client'
import { resourceAdministrationClient } from './places/resource-administration-client'
import { resourceClient } from './places/resource-client'
import { notificationConfigurationClient } from './settings/notification-configuration-client'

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
