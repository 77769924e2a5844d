/*
 * Supplies sample notification settings for two locations and one floor, as records that the store
 * can take in. Each entry pairs the id of its place with a list of texts; template wraps these in
 * the switches and looks they have in common, and text puts each message into the expected shape.
 */
import type { ServerNetworkNotificationConfiguration } from '~/data/reservations/settings/notification-configuration'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import type { Organisation } from '../core/data'
import { idOf } from '../core/ids'
import { madeDaysAgo } from '../core/times'
import { millYard, pellandryId } from '../locations/pellandry'
import { secondFloor } from '../places/pellandry-floors'
import type { ReservationNotifications } from './notification-configuration'

const { AdditionalTextPosition, NotificationEvent } = ReservationEnums

/**
 * Both the template and its list of events may be absent in the server's type, so each step is
 * stripped of null and undefined before the list can be named.
 */
type Texts = NonNullable<
  NonNullable<ServerNetworkNotificationConfiguration['notificationTemplate']>['eventConfigurations']
>

const reservationNotifications: ReservationNotifications[] = [
  template(pellandryId, [
    text(NotificationEvent.Created, 'You have a place', '<p>The kettle is next to the lift.</p>'),
    text(NotificationEvent.Cancelled, 'Your place is free again', '<p>Somebody else will be glad of it.</p>'),
  ]),
  template(millYard, [
    text(NotificationEvent.Reminder, 'See you at the mill', '<p>Bring shoes that may get dusty.</p>'),
  ]),
  template(secondFloor, [
    text(NotificationEvent.CheckIn, 'Your desk waits', '<p>The door code is on the back of your badge.</p>'),
    // Of a newer server than the client knows.
    text('ParcelArrived', 'A parcel lies on your desk', '<p>Please take it down before you leave.</p>'),
  ]),
]

export const records: Organisation = { reservationNotifications }

/**
 * The id must be that of the location or floor itself, since the service looks settings up by it.
 * With applyToSublocations on, the service also names the places directly below.
 */
function template(id: string, eventConfigurations: Texts): ReservationNotifications {
  return {
    id,
    notificationTemplate: {
      applyToSublocations: true,
      isEmailNotificationEnabled: true,
      isWeeklyDigestEnabled: false,
      isEnterpriseMessagingEnabled: false,
      eventConfigurations,
      emailConfiguration: { logoContentId: idOf('content Pellandry logo'), accentColor: '#2f7f86' },
    },
    ...madeDaysAgo(90),
  }
}

/**
 * The additional text is HTML, while the title is plain.
 */
function text(templateGroupKey: string, title: string, additionalText: string): Texts[number] {
  return { templateGroupKey, title, additionalText, additionalTextPosition: AdditionalTextPosition.Top }
}
