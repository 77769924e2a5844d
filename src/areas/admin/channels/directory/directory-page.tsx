import { useCurrentStateAndParams } from '@uirouter/react'
import { createContext, use, useState } from 'react'
import { AdminPage } from '~/kit/layout/admin-page'
import { PageColumns } from '~/kit/layout/page-parts'
import { ScreenView } from '~/kit/layout/screen-view'
import { SideNavi, SideNaviTab } from '~/kit/navigation/side-navigation'
import { writeCount } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { CreateMenu } from '../create-menu'
import { findView, getSideMenuItems } from './directory-views'

/** The channels and groups of a location, by their type. The list inside says how many there are. */
export default function ChannelDirectoryPage() {
  const { state, params } = useCurrentStateAndParams()
  const { type, location } = params
  const isGroups = state.name === 'channels.directory.groups'
  const channels = t('COMMON.RESOURCES.CHANNELS', 'Channels')
  const groups = t('CHANNELS.LABELS.CHANNEL_GROUPS', 'Channel Groups')
  // The side menu says which channels are on show.
  const list = isGroups ? groups : findView(type).title
  const [counted, setCounted] = useState<{ list: string; count: number }>()
  return (
    <AdminPage
      title={isGroups ? groups : channels}
      count={counted?.list === list ? writeCount(counted.count) : undefined}
      action={<CreateMenu networkId={location ?? undefined} />}
    >
      <PageColumns
        sideAt="start"
        side={
          <SideNavi breakpoint="tabletLandscape" aria-label={channels}>
            {getSideMenuItems(isGroups, type, location).map((entry) => (
              <SideNaviTab key={entry.title} icon={entry.icon} href={entry.href ?? undefined} isActive={entry.isActive}>
                {entry.title}
              </SideNaviTab>
            ))}
          </SideNavi>
        }
      >
        <CountContext value={(count) => setCounted({ list, count })}>
          <ScreenView />
        </CountContext>
      </PageColumns>
    </AdminPage>
  )
}

const CountContext = createContext<(count: number) => void>(() => {})
/** Writes how many there are beside the title of the page around the list. */
export const useCountInTitle = () => use(CountContext)
