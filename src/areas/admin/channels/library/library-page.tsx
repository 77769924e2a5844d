import { useCurrentStateAndParams } from '@uirouter/react'
import { AdminPage } from '~/kit/layout/admin-page'
import { ScreenView } from '~/kit/layout/screen-view'
import { Tab, TabList, Tabs } from '~/kit/navigation/tabs'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'
import { CreateMenu } from '../create-menu'
import { tabs } from './library-page.css'
import { QuickSearchField } from './quick-search-field'

/** The channels and groups of the current location, and a search that also finds whom they can be published to. */
export default function LibraryBase() {
  const { state, params } = useCurrentStateAndParams()
  const isSearch = state.name === 'raz.library.search'
  const mayPublishGroups = permissionHelper.isChannelManagerAdmin() || permissionHelper.isChannelGroupPublisher()
  return (
    <AdminPage title={t('CHANNELS.LIBRARY.TITLE', 'Channel library')} action={<CreateMenu />}>
      <QuickSearchField key={String(isSearch)} keywords={isSearch ? (params.keywords ?? '') : ''} />
      <div className={tabs}>
        <Tabs index={isSearch ? -1 : state.name === 'raz.library.channelgroups' ? 1 : 0}>
          <TabList aria-label={t('CHANNELS.LIBRARY.TITLE', 'Channel library')}>
            <Tab href={routerService.getHref('raz.library.channels') ?? undefined}>
              {t('COMMON.RESOURCES.CHANNELS', 'Channels')}
            </Tab>
            {mayPublishGroups && (
              <Tab href={routerService.getHref('raz.library.channelgroups') ?? undefined}>
                {t('CHANNELS.LABELS.CHANNEL_GROUPS', 'Channel Groups')}
              </Tab>
            )}
          </TabList>
        </Tabs>
      </div>
      <ScreenView />
    </AdminPage>
  )
}
