import { useEffect } from 'react'
import { EmployeePage } from '~/kit/layout/employee-page'
import { integrationHelper } from '~/platform/hosts/integration-helper'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'
import { NotificationList } from './notification-list'

/** What the organisation told the signed-in person. */
export default function EaNotificationsView() {
  useEffect(() => integrationHelper.notifyHistoryToContainer(), [])
  return (
    <EmployeePage title={t('EMPLOYEEAPP.NOTIFICATIONS.TITLE', 'Notifications')}>
      <NotificationList id={routerService.getParameter('id')} />
    </EmployeePage>
  )
}
