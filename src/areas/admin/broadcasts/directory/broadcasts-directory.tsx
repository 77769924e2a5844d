import { useCurrentStateAndParams } from '@uirouter/react'
import { Plus, Settings } from 'lucide-react'
import type { ReactNode } from 'react'
import { broadcastSettingsClient } from '~/data/broadcasts/broadcast-settings-client'
import { AdminPage, PageAction } from '~/kit/layout/admin-page'
import { PageColumns } from '~/kit/layout/page-parts'
import { useLoaded } from '~/kit/layout/use-loaded'
import { SideNavi, SideNaviTab } from '~/kit/navigation/side-navigation'
import type { ChosenNetwork } from '~/parts/locations/chosen-network'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { routerService } from '~/platform/router/router'
import { writeCount } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { openEditBroadcastModal } from './broadcast-actions'
import * as styles from './broadcasts-directory.css'
import { findListType, getListEntries, usualType } from './list-types'

interface Props {
  /** The list's type, or "overview". */
  entry: string
  count?: number
  /** Where new broadcasts belong. */
  location: ChosenNetwork & { id: string }
  children: ReactNode
}

/** What the lists of broadcasts and their overview have around them. */
export function BroadcastsDirectory({ entry, count, location, children }: Props) {
  return (
    <AdminPage
      title={isInMenu(entry) ? getTitle() : findListType(entry).title}
      count={count === undefined ? undefined : writeCount(count)}
      action={<NewBroadcast key={location.id} location={location} />}
    >
      <PageColumns sideAt="start" side={<SideMenu entry={entry} />}>
        {children}
      </PageColumns>
    </AdminPage>
  )
}

/** The side menu says which of them are on show: alone, its "Users" or "Active" wouldn't say of what. */
const getTitle = () => t('BROADCASTS.TITLE', 'Broadcasts')

/** Links also lead to lists that it hasn't. Those say themselves what they are. */
const isInMenu = (entry: string) => getListEntries().some((item) => 'id' in item && item.id === entry)

/** It isn't there for those who may reach nobody at this location. */
function NewBroadcast({ location }: Pick<Props, 'location'>) {
  const { result: permissions } = useLoaded(() => broadcastSettingsClient.getMyPermissionsAt(location.id))
  if (permissions?.length === 0) return null
  return (
    <PageAction icon={Plus} onClick={() => void openEditBroadcastModal(undefined, { location })}>
      {t('BROADCASTS.ACTIONS.NEW', 'New broadcast')}
    </PageAction>
  )
}

function SideMenu({ entry }: Pick<Props, 'entry'>) {
  const { location } = useCurrentStateAndParams().params
  const hrefOf = (id: string) =>
    id === 'overview'
      ? routerService.getHref('broadcasts.directory.overview', { location })
      : routerService.getHref('broadcasts.directory.list', { type: id === usualType ? undefined : id, location })
  const settings = permissionHelper.isAccountOwner() ? routerService.getHref('broadcasts.settings') : null
  return (
    <SideNavi breakpoint="tabletLandscape" aria-label={getTitle()}>
      {getListEntries().map((item) =>
        'heading' in item ? (
          <li key={item.heading} className={styles.heading}>
            {item.heading}
          </li>
        ) : (
          <SideNaviTab key={item.id} icon={item.icon} href={hrefOf(item.id) ?? undefined} isActive={item.id === entry}>
            {item.title}
          </SideNaviTab>
        ),
      )}
      {settings && <li aria-hidden className={styles.line} />}
      {settings && (
        <SideNaviTab icon={Settings} href={settings}>
          {t('COMMON.LABELS.SETTINGS', 'Settings')}
        </SideNaviTab>
      )}
    </SideNavi>
  )
}
