import { channelGroupService } from '~/data/channels/channel-group-service'
import { BannerAlert } from '~/kit/media/banner-alert'
import { getSortOptions, filterByTargets } from '~/parts/channels/channel-filters'
import { ChannelGroupList } from '~/parts/channels/channel-list'
import { useLocationFilter } from '~/parts/locations/use-location-filter'
import { useListQuery } from '~/parts/records/use-list-query'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { criteriaHelper } from '~/platform/requests/criteria'
import { t } from '~/platform/texts/texts'
import { NoGroups } from '../no-groups'
import { useCountInTitle } from './directory-page'
import { notice } from './notice.css'

/** The channel groups of a location. */
export default function RazChannelGroupList() {
  const { networkId, locationFilter } = useLocationFilter({ clears: ['search', 'publishto', 'channelgroups'] })
  const { bar, list } = useListQuery('channels.directory.groups', [filterByTargets('groups')], getSortOptions())
  const onCount = useCountInTitle()
  return (
    <>
      {!permissionHelper.isChannelManagerAdmin(networkId) && (
        <div className={notice}>
          <BannerAlert
            message={t(
              'CHANNELS.GROUPS.LABELS.MAY_NOT_CREATE',
              'You do not have permissions to create channel groups. Manage your existing channel groups below.',
            )}
          />
        </div>
      )}
      <ChannelGroupList
        key={networkId}
        bar={{ ...bar, locationFilter, searchPlaceholder: t('CHANNELS.GROUPS.LABELS.SEARCH', 'Name of a group') }}
        list={list}
        retrieve={(criteria) =>
          channelGroupService.getChannelGroups(criteriaHelper.withFilters(criteria, { networkid: networkId }))
        }
        onCount={onCount}
        emptyState={<NoGroups />}
      />
    </>
  )
}
