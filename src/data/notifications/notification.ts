import type { WithDates } from '~/platform/time/with-dates'

/** Something that the organisation told the signed-in person, as it looked when it was sent. */
export type UserNotification = WithDates<ServerUserNotification>

export interface ServerUserNotification {
  id: string
  previews?: NotificationPreview[]
  attachments?: { ContentId: string; Url: string }[]
  createdAt?: string
}

interface NotificationPreview {
  showTitle?: boolean
  title?: string
  body?: { payload?: { titleUrl?: string; blocks?: { type: string }[] } }
}

/** The chats that the organisation's notifications go to. */
export type MessagingConfiguration = WithDates<ServerMessagingConfiguration>

export interface ServerMessagingConfiguration {
  /** The first is the one in use. */
  passports?: { id: string; name?: string }[]
  updatedAt?: string
}
