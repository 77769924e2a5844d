import type { WithDates } from '~/platform/time/with-dates'

/** Something that the organisation told the signed-in person, as it looked when it was sent. */
export type UserNotification = WithDates<ServerUserNotification>

export interface ServerUserNotification {
  id: string
  previews?: NotificationPreview[]
  /** The pictures that its blocks name. These two fields are written with capitals. */
  attachments?: { ContentId: string; Url: string }[]
  createdAt?: string
}

export interface NotificationPreview {
  showTitle?: boolean | null
  title?: string
  body?: { payload?: { titleUrl?: string; blocks?: NotificationBlock[] } }
}

/** A "text" is written as in chats; an "image" and a "card" show one of the attachments. There may be others. */
export interface NotificationBlock {
  type: string
  text?: string
  contentId?: string
}

/** The chats that the organisation's notifications go to. */
export type MessagingConfiguration = WithDates<ServerMessagingConfiguration>

export interface ServerMessagingConfiguration {
  /** The first is the one in use. */
  passports?: { id: string; name?: string }[]
  updatedAt?: string
}
