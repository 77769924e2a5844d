import { withDates } from '~/platform/time/with-dates'
import type {
  MessagingConfiguration,
  ServerMessagingConfiguration,
  ServerUserNotification,
  UserNotification,
} from './notification'

export const userNotificationMapper = {
  mapUserNotification: (sent: ServerUserNotification): UserNotification => withDates(sent),
}

export const enterpriseMessagingMapper = {
  mapConfigurations: (sent: ServerMessagingConfiguration): MessagingConfiguration => withDates(sent),
}
