import type { Organisation } from '../core/data'
import { UserNotificationEnums } from '~/platform/enums/user-notification-enums'
import { idOf } from '../core/ids'
import { madeDaysAgo } from '../core/times'
import type { Notification, Passport } from './notification'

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

export const records: Organisation = { passports, notifications }

function notification(title: string, daysAgo: number, mediums: string[]): Notification {
  return {
    id: idOf(`notification ${title}`),
    previews: [{ title, body: { payload: { titleUrl: '/console/#!/browse', blocks: [{ type: 'text' }] } } }],
    mediums,
    ...madeDaysAgo(daysAgo),
  }
}
