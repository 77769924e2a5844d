import { address, withQuery } from '~/platform/requests/address'
import { criteriaHelper, type Criteria } from '~/platform/requests/criteria'
import { mapPage, type ListPage } from '~/platform/requests/list-page'
import { sendHttpRequest } from '~/platform/requests/request-service'
import { configurationService } from '~/platform/requests/service-addresses'
import type { Task } from '~/platform/requests/task'
import type { ServerUserNotification, UserNotification } from './notification'
import { userNotificationMapper } from './notification-mapper'

export const userNotificationService = {
  /** The person's notifications, or only those with these ids. */
  getNotificationPreview(criteria?: Criteria, notificationIds: string[] = []): Task<ListPage<UserNotification>> {
    const filtered = criteriaHelper.createCriteria(criteria)
    if (notificationIds.length > 0) criteriaHelper.addFilter(filtered, 'notificationIds', notificationIds)
    return sendHttpRequest<ListPage<ServerUserNotification>>({
      url: withQuery(
        address`${configurationService.getUserNotificationUrl()}/notifications/preview`,
        criteriaHelper.constructCriteriaUrl(filtered),
      ),
    }).map((page) => mapPage(page, userNotificationMapper.mapUserNotification))
  },
}
