import { address } from '~/platform/requests/address'
import { criteriaHelper, type Criteria } from '~/platform/requests/criteria'
import { readPage, type ListPage } from '~/platform/requests/list-page'
import { configurationService } from '~/platform/requests/configuration-service'
import type { Task } from '~/platform/requests/task'
import type { UserNotification } from './notification'
import { userNotificationMapper } from './notification-mapper'

export const userNotificationService = {
  /** The person's notifications, or only those with these ids. */
  getNotificationPreview: (criteria?: Criteria, notificationIds: string[] = []): Task<ListPage<UserNotification>> =>
    readPage(
      address`${configurationService.getUserNotificationUrl()}/notifications/preview`,
      criteriaHelper.withFilters(criteria, {
        notificationIds: notificationIds.length > 0 ? notificationIds : undefined,
      }),
      userNotificationMapper.mapUserNotification,
    ),
}
