import type { EmailConfiguration } from './reservation-configuration'

/** What people hear about bookings in a location. */
export interface NetworkNotificationConfiguration extends NotificationLocation, NotificationTemplate {}

export interface ServerNetworkNotificationConfiguration extends NotificationLocation {
  notificationTemplate?: NotificationTemplate | null
}

interface NotificationLocation {
  networkId: string
  networkName?: string
  networkType?: string
  /** Locations in it for which the same holds. */
  subNetworkNames?: string[]
  /** Empty for the account's own, which lists show first. */
  parentId?: string
  parentName?: string
  imageUrl?: string
}

interface NotificationTemplate {
  applyToSublocations?: boolean
  isEmailNotificationEnabled?: boolean
  isWeeklyDigestEnabled?: boolean
  isEnterpriseMessagingEnabled?: boolean
  eventConfigurations?: EventNotification[]
  emailConfiguration?: EmailConfiguration
}

/** One kind of message: see `NotificationEvent`; servers may know more. With the position "None" it is switched off, and has nothing else. */
interface EventNotification {
  templateGroupKey: string
  title?: string
  /** Markup. */
  additionalText?: string
  /** See `AdditionalTextPosition`. */
  additionalTextPosition?: string
}

export interface NetworkNotificationConfigurationChange {
  networkType?: string
  /** Only for a floor: the same again. */
  resourceType?: string
  notificationTemplate: NotificationTemplate
}
