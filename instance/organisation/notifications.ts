/*
 * Holds what everybody was told, and the connected services beside it. Both lists are built once,
 * on import, with times counted back from today.
 */
import type { ServerUserNotification } from '~/data/notifications/notification'
import { UserNotificationEnums } from '~/platform/enums/user-notification-enums'
import { idOf } from '../core/ids'
import type { Stored } from '../core/table'
import { madeDaysAgo } from './times'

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

/**
 * The connection group for drawings makes the id of the SharePoint passport again from the same
 * words, so a change to them here has to be made there too.
 */
export const passports: Passport[] = [
  { id: idOf('passport House chat'), name: 'House chat', isForNotifications: true, ...madeDaysAgo(300) },
  { id: idOf('passport Workshop chat'), name: 'Workshop chat', isForNotifications: false, ...madeDaysAgo(100) },
  { id: idOf('passport SharePoint'), name: 'SharePoint', isForNotifications: false, ...madeDaysAgo(60) },
]

export const notifications: Notification[] = [
  notification('Noodle week starts Monday', 1, [UserNotificationEnums.Mediums.EnterpriseMessaging]),
  notification('The lift in the mill runs again', 2, []),
  notification('Fire drill on Thursday at ten', 6, []),
]

/**
 * The title serves twice, as the preview's heading and as the source of the id, so two
 * notifications with one title would share an id.
 */
function notification(title: string, daysAgo: number, mediums: string[]): Notification {
  return {
    id: idOf(`notification ${title}`),
    previews: [{ title, body: { payload: { titleUrl: '/console/#!/browse', blocks: [{ type: 'text' }] } } }],
    mediums,
    ...madeDaysAgo(daysAgo),
  }
}
