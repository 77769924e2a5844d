import type { ServerUserNotification } from '~/data/notifications/notification'
import type { Stored } from '../core/table'

declare module '../core/data' {
  interface Records {
    notifications: Notification
    passports: Passport
  }
}

/** Something that everybody was told. */
export interface Notification extends Stored, Pick<ServerUserNotification, 'previews' | 'attachments'> {
  mediums: string[]
}

/** A chat that the organisation is connected with. */
export interface Passport extends Stored {
  name: string
  /** Notifications go there. */
  isForNotifications: boolean
}
