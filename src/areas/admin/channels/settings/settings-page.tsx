import { LayoutTemplate } from 'lucide-react'
import { useCurrentStateAndParams } from '@uirouter/react'
import type { ReactNode } from 'react'
import { AdminPage } from '~/kit/layout/admin-page'
import { PageColumns } from '~/kit/layout/page-parts'
import { SideNavi, SideNaviTab } from '~/kit/navigation/side-navigation'
import { getListHref } from '~/parts/records/use-list-query'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'

/** The frame of each page with settings for all channels. */
export function RazChannelsSettings({ action, children }: { action?: ReactNode; children: ReactNode }) {
  const { state } = useCurrentStateAndParams()
  const title = t('CHANNELS.SETTINGS.TITLE', 'Channel settings')
  return (
    <AdminPage title={title} backHref={getListHref('channels.directory.channels')} action={action}>
      <PageColumns
        sideAt="start"
        side={
          <SideNavi breakpoint="tabletLandscape" aria-label={title}>
            <SideNaviTab
              icon={LayoutTemplate}
              href={routerService.getHref('channels.settings.devicetemplate') ?? undefined}
              isActive={state.name === 'channels.settings.devicetemplate'}
            >
              {t('CHANNELS.SETTINGS.TEMPLATES', 'Device Templates')}
            </SideNaviTab>
          </SideNavi>
        }
      >
        {children}
      </PageColumns>
    </AdminPage>
  )
}
