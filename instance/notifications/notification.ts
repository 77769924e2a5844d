import type { ServerUserNotification } from '~/data/notifications/notification'
import type { Stored } from '../core/table'

declare module '../core/data' {
  interface Records {
    notifications: Notification
  }
}

/** Something that everybody was told, or one of them. */
export interface Notification extends Stored, Pick<ServerUserNotification, 'previews' | 'attachments'> {
  mediums: string[]
  /** It was told only to this person. */
  recipientId?: string
}
