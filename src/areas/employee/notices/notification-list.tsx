import type { UserNotification } from '~/data/notifications/notification'
import { userNotificationService } from '~/data/notifications/user-notification-service'
import { ItemGrid } from '~/kit/lists/grid/item-grid'
import { EmptyState } from '~/kit/lists/states/empty-state'
import type { ListCriteria } from '~/kit/lists/store/list-record'
import { UserNotificationEnums } from '~/platform/enums/user-notification-enums'
import { integrationHelper } from '~/platform/hosts/integration-helper'
import { criteriaHelper } from '~/platform/requests/criteria'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'
import { EaNotificationItem } from './notification-item'
import * as styles from './notification-list.css'

/** All of them, or the one that a link names. Inside a chat program, those that went to chats. */
export const NotificationList = ({ id = '' }: { id?: string }) => (
  <div className={id ? styles.single : undefined}>
    <ItemGrid
      key={id}
      aria-label={t('EMPLOYEEAPP.NOTIFICATIONS.TITLE', 'Notifications')}
      itemTemplate={EaNotificationItem}
      direction="masonry"
      itemWidth={360}
      paging={{ type: 'virtual', itemsPerPage: 20 }}
      retrieveItemsAsync={(criteria) => readNotifications(criteria, id)}
      emptyState={id ? <Gone /> : <NothingYet />}
    />
  </div>
)

function readNotifications(criteria: ListCriteria, id: string) {
  const mediums = integrationHelper.isEnabled() ? [UserNotificationEnums.Mediums.EnterpriseMessaging] : undefined
  return userNotificationService
    .getNotificationPreview(criteriaHelper.withFilters(criteria, { mediums }), id ? [id] : [])
    .map(({ items, size }) => ({ items: items.map(withName), totalItems: size }))
}

/** For screen readers, which would read its id. */
const withName = (notification: UserNotification) => ({
  ...notification,
  name: notification.previews?.[0]?.title ?? '',
})

const NothingYet = () => (
  <EmptyState
    imageSrc="images/smcta/no-content.svg"
    title={t('EMPLOYEEAPP.NOTIFICATIONS.EMPTY', 'No notifications yet')}
    text={t('EMPLOYEEAPP.NOTIFICATIONS.EMPTY_HINT', 'What your organization sends to you stays here.')}
  />
)

const Gone = () => (
  <EmptyState
    imageSrc="images/smcta/no-content.svg"
    title={t('EMPLOYEEAPP.NOTIFICATIONS.GONE', 'This notification is no longer there')}
    buttonText={t('EMPLOYEEAPP.NOTIFICATIONS.SHOW_ALL', 'Show all notifications')}
    onButtonClick={() => void routerService.navigate('browse.notifications')}
  />
)
