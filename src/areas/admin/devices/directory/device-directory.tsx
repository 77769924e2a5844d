import { useCurrentStateAndParams } from '@uirouter/react'
import { Plus } from 'lucide-react'
import { useState } from 'react'
import { deviceUIService } from '~/data/devices/device-ui-service'
import { AdminPage, PageAction } from '~/kit/layout/admin-page'
import { PageColumns } from '~/kit/layout/page-parts'
import { useLoaded } from '~/kit/layout/use-loaded'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { PanelFilter } from '~/kit/lists/bar/panel-filter'
import { mediaQueries } from '~/kit/styles/tokens'
import { countNetworks } from '~/parts/locations/reachable-networks'
import { useLocationFilter } from '~/parts/locations/use-location-filter'
import { modalService } from '~/platform/dialogs'
import { isGuid } from '~/platform/guids'
import { writeCount } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { DvcDeviceList } from './device-list'
import { DvcDeviceSidebar, getGroupFilter, narrowing } from './device-sidebar'

/** All displays that somebody looks after. They find them by location, or by group. */
export default function DvcDeviceDirectory() {
  const { groupid } = useCurrentStateAndParams().params
  const { networkId, locationFilter } = useLocationFilter({ clears: ['groupid', ...narrowing], hasAll: true })
  const groups = useLoaded(() => deviceUIService.getDeviceGroupTree())
  // The list begins before the groups are here. One that isn't among them stands for all displays.
  const isKnown = isGuid(groupid) && (!groups.result || groupid in groups.result.nodeLookup)
  const groupId = isKnown ? groupid : null
  // The filter has its room from the start, and goes where there is nothing to choose.
  const { result: locationCount = 2 } = useLoaded(countNetworks)

  const hasRoom = useMediaQuery(mediaQueries.tabletLandscape)
  const key = `${groupId} ${networkId}`
  const [counted, setCounted] = useState<{ key: string; count: number }>()
  return (
    <AdminPage
      title={t('DEVICES.DIRECTORY.DISPLAYS_TITLE', 'Displays')}
      count={counted?.key === key ? writeCount(counted.count) : undefined}
      action={
        <PageAction icon={Plus} onClick={addDevice}>
          {t('DEVICES.REGISTRATION.TITLE', 'Add display')}
        </PageAction>
      }
    >
      <PageColumns sideAt="start" side={hasRoom && <DvcDeviceSidebar groups={groups} groupId={groupId} />}>
        <DvcDeviceList
          key={key}
          place={{ groupId, networkId }}
          locationFilter={locationCount > 1 ? locationFilter : undefined}
          onCount={(count) => setCounted({ key, count })}
          onAdd={addDevice}
        >
          {!hasRoom && <PanelFilter {...getGroupFilter(groups, groupId)} />}
        </DvcDeviceList>
      </PageColumns>
    </AdminPage>
  )
}

const addDevice = () => void modalService.ask({ component: 'dvcRegisterDeviceModal', resolve: {} })
