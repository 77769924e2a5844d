/*
 * Answers the request for a preview of notifications: sorts a copy with the newest first, by
 * comparing `createdAt` as text, and has the collection cut the page.
 */
import type { ServerUserNotification } from '~/data/notifications/notification'
import { collection } from '../core/collection'
import { defineService } from '../core/service'
import type { Notification } from './notification'

const notifications = collection('notifications', {
  show: ({
    id,
    previews,
    attachments,
    createdAt,
    mediums,
  }: Notification): ServerUserNotification & { mediums: string[] } => ({
    id,
    previews,
    attachments,
    createdAt,
    mediums,
  }),
  // Without a recipient, a notification is for everybody; with one, it is for that person alone.
  maySee: ({ recipientId }, { me }) => !recipientId || recipientId === me.id,
  filters: { notificationIds: ({ id }, ids) => ids.includes(id) },
})

export const service = defineService({
  operations: {
    'GET /notifications/preview': (call) =>
      notifications.page(
        call,
        call.data.notifications.all().toSorted((one, other) => other.createdAt.localeCompare(one.createdAt)),
      ),
  },
})
