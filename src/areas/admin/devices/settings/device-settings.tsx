import { useCurrentStateAndParams } from '@uirouter/react'
import { Settings } from 'lucide-react'
import { AdminPage } from '~/kit/layout/admin-page'
import { PageColumns } from '~/kit/layout/page-parts'
import { ScreenView } from '~/kit/layout/screen-view'
import { SideNavi, SideNaviTab } from '~/kit/navigation/side-navigation'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'

/** What account owners settle for all displays. */
export default function DeviceSettings() {
  const { state } = useCurrentStateAndParams()
  const title = t('DEVICES.SETTINGS.TITLE', 'Display settings')
  return (
    <AdminPage title={title}>
      <PageColumns
        sideAt="start"
        side={
          <SideNavi breakpoint="tabletLandscape" aria-label={title}>
            <SideNaviTab
              icon={Settings}
              href={routerService.getHref('devices.settings.setting.general') ?? undefined}
              isActive={state.name === 'devices.settings.setting.general'}
            >
              {t('COMMON.LABELS.GENERAL', 'General')}
            </SideNaviTab>
          </SideNavi>
        }
      >
        <ScreenView />
      </PageColumns>
    </AdminPage>
  )
}
