import type { EmailFrequency, PublishingEnums, RecipientType } from '~/platform/enums/publishing-enums'

/** When and how a channel's contents go out by mail. */
export interface EmailPublishingConfig {
  id?: string
  channelId?: string
  title?: string
  schedule?: EmailSchedule
  /** Only contents with one of these tags, and none with one of those. */
  allowedContentWithTags?: string[]
  excludedContentWithTags?: string[]
  allowedContentPostTypes?: string[]
}

export interface EmailSchedule {
  type: EmailFrequency
  /** What the clocks in `timeZone` show, such as "07:30" or "07:30:00". Of digests only, like the zone. */
  publishTime?: string
  timeZone?: string
  isFeaturedOnly?: boolean
  /** The digest that there was before, for whoever wants one again. */
  _previousType?: EmailFrequency
  /** Days have English names: "Monday". */
  recurrence?: { pattern?: { type?: EmailFrequency; daysOfWeek?: string[]; firstDayOfWeek?: string } }
}

export interface EmailRecipient {
  type: RecipientType
  /** Of the person or the group, or else the address. */
  recipientId: string
}

/** A mail about some contents, to be sent at once. */
export interface EmailRequest {
  /** True: it goes to all who follow the channel, and `recipients` is left out. */
  useRecipientPublishingRule: boolean
  recipients?: EmailRecipient[]
  playlistItemIds: string[]
  useContentPublishingRule: true
  type: typeof PublishingEnums.DeliveryType.Email
}
