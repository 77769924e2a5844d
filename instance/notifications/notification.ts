import type { ServerUserNotification } from '~/data/notifications/notification'
import type { Stored } from '../core/table'

declare module '../core/data' {
  interface Records {
    notifications: Notification
    passports: Passport
  }
}

/** Something that everybody was told, or one of them. */
export interface Notification extends Stored, Pick<ServerUserNotification, 'previews' | 'attachments'> {
  mediums: string[]
  /** It was told only to this person. */
  recipientId?: string
}

/** A sign-in of the organisation to an application elsewhere, such as a chat. */
export interface Passport extends Stored {
  name: string
  /** In small letters: "house-calendar". Without one, it's a chat. */
  applicationName?: string
  /** What the application is for: "calendar". */
  category?: string
  /** It no longer works. */
  isInvalid?: boolean
  /** Notifications go there. */
  isForNotifications: boolean
}
