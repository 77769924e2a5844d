import type { ValueOf } from './value-of'

/** How a channel goes out by mail. */
export const PublishingEnums = {
  /** Nothing for `Off` and, in a mail sent by hand, for `OnDemand`. `Instant` is one with each new content. */
  EmailFrequency: { Off: 'Off', OnDemand: 'OnDemand', Instant: 'Instant', Daily: 'Daily', Weekly: 'Weekly' },
  /** Whom a mail by hand goes to: those who follow the channel, or people chosen for this one. */
  EmailRecipient: { FollowSettings: 'FollowSettings', Custom: 'Custom' },
  /** `None` is a plain address. */
  RecipientType: { User: 'User', UserGroup: 'UserGroup', None: 'None' },
  DeliveryType: { Email: 'Email' },
} as const

export type EmailFrequency = ValueOf<typeof PublishingEnums.EmailFrequency>
export type RecipientType = ValueOf<typeof PublishingEnums.RecipientType>
