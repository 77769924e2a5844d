/*
 * Lifts the fields of the nested template up beside those of the location, giving readers one flat
 * record.
 */
import type {
  NetworkNotificationConfiguration,
  ServerNetworkNotificationConfiguration,
} from './notification-configuration'

export const notificationConfigurationMapper = {
  // A null or missing template adds nothing when spread. The template comes last, so it would win
  // over a field of the same name.
  mapNetworkNotificationConfiguration: ({
    notificationTemplate,
    ...sent
  }: ServerNetworkNotificationConfiguration): NetworkNotificationConfiguration => ({
    ...sent,
    ...notificationTemplate,
  }),
}
