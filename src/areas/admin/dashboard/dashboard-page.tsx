import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import { AdminPage } from '~/kit/layout/admin-page'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { authorizationService } from '~/platform/session/authorization-service'
import { t } from '~/platform/texts/texts'
import { WidgetFtu } from './widget-ftu'
import { createChecklist } from './checklist-store'
import * as styles from './dashboard-page.css'
import { WidgetRegisterDevice } from './widget-register-device'
import { LoadingDashboard } from './loading-dashboard'
import { Products } from './product-cards'

/** Where administrators begin: with their first steps, as long as there are any left, and with what there is to do. */
export default observer(function DashboardMy() {
  const [checklist] = useState(createChecklist)
  useEffect(() => void checklist.check(), [checklist])
  const name = authorizationService.getCurrentUser()?.name ?? ''
  return (
    <AdminPage title={t('DASHBOARD.TITLE', 'Hello {{name}}', { name })}>
      {/* The checklist may be there or not, so what is below it waits: it would jump. */}
      {checklist.isLoaded ? (
        <div className={styles.widgets}>
          {!checklist.isHidden && <WidgetFtu checklist={checklist} />}
          {permissionHelper.isNetworkAdmin() && <WidgetRegisterDevice />}
          <Products isInUse={checklist.isInUse} />
        </div>
      ) : (
        <LoadingDashboard />
      )}
    </AdminPage>
  )
})
