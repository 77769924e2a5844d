import { useCurrentStateAndParams } from '@uirouter/react'
import { channelService } from '~/data/channels/channel-service'
import { useLoaded } from '~/kit/layout/use-loaded'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { BannerAlert } from '~/kit/media/banner-alert'
import { getSortOptions, filterByGroup, filterByTargets, readChannelGroups } from '~/parts/channels/channel-filters'
import { ChannelList } from '~/parts/channels/channel-list'
import { useLocationFilter } from '~/parts/locations/use-location-filter'
import { useListQuery } from '~/parts/records/use-list-query'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { criteriaHelper } from '~/platform/requests/criteria'
import { t } from '~/platform/texts/texts'
import { useCountInTitle } from './directory-page'
import { findView } from './directory-views'
import { notice } from './notice.css'

/** The channels of a location and of all below it. */
export default function RazChannelList() {
  const { type } = useCurrentStateAndParams().params
  const location = useLocationFilter({ clears: ['search', 'publishto', 'channelgroups'] })
  return <ChannelsOf key={`${type} ${location.networkId}`} {...location} type={type ?? undefined} />
}

type Props = ReturnType<typeof useLocationFilter> & { type?: string }

function ChannelsOf({ type, networkId, locationFilter }: Props) {
  const { filters } = findView(type)
  // People can find a channel without this filter.
  const { result: groups = [] } = useLoaded(() => readChannelGroups(networkId))
  const { bar, list } = useListQuery(
    'channels.directory.channels',
    [filterByGroup('channelgroups', groups), filterByTargets('channels', { isPublished: 'publishto' in filters })],
    getSortOptions(),
  )
  const onCount = useCountInTitle()
  const mayCreate = permissionHelper.canCreateChannels(networkId) || permissionHelper.isChannelPublisher()
  return (
    <>
      {!mayCreate && (
        <div className={notice}>
          <BannerAlert
            message={t(
              'CHANNELS.LABELS.MAY_NOT_CREATE',
              'You do not have permissions to create channels. Manage your existing channels below.',
            )}
          />
        </div>
      )}
      <ChannelList
        bar={{ ...bar, locationFilter, searchPlaceholder: t('CHANNELS.LABELS.SEARCH', 'Name of a channel') }}
        list={list}
        retrieve={(criteria) =>
          channelService.getChannels({
            ...criteria,
            filters: criteriaHelper.withFilters(
              criteriaHelper.createCriteria({
                filters: { includesubnetworkchannels: true, networkid: networkId, ...filters },
              }),
              // These count more than what the view begins with.
              Object.fromEntries((criteria.filters ?? []).map(({ key, value }) => [key, value])),
            ).filters,
          })
        }
        onCount={onCount}
        emptyState={
          <EmptyState
            title={t('CHANNELS.LABELS.NONE', 'No channels here yet')}
            text={t('CHANNELS.LABELS.NONE_YET', 'Channels decide what displays show and what people read in the app.')}
          />
        }
      />
    </>
  )
}
