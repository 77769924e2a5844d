/*
 * Defines the directories of channels, topics and communities, and the one of what somebody
 * follows. The first three come in two forms that share one component: the `Browse` form takes its
 * query from `useListQuery` with the name of a route, and the `Mounted` form from
 * `useOwnListQuery` without one. The query is spread into `FeedDirectory`, which gets the texts
 * and the function that reads the feeds beside it. A change to a shared component therefore shows
 * in both forms.
 */
import { observer } from 'mobx-react-lite'
import { useListQuery, useOwnListQuery } from '~/parts/records/use-list-query'
import { useSectionName } from '~/parts/screens/use-section'
import { ConsoleEnums } from '~/platform/enums/console-enums'
import { t } from '~/platform/texts/texts'
import { type DirectoryQuery, FeedDirectory, getOrders } from './feed-directory'
import { FeedStrip } from './feed-strip'
import { readFeedsOf, readMyFeeds } from './read-feeds'
import { getTopicFilters, TopicCategoryFilter } from './topic-filters'

const { SectionMenu } = ConsoleEnums

/*
 * On pages of ours, what somebody looks for stands in the address, for the way back.
 */

export const BrowseAllChannels = () => <ChannelDirectory {...useListQuery('browse.channels', [], getOrders())} />
/**
 * Alone among the routes here, this one hands filters to its query. The others give an empty list,
 * as they have none beyond search and order.
 */
export const BrowseAllTopics = () => (
  <TopicDirectory {...useListQuery('browse.topics', getTopicFilters(), getOrders())} />
)
export const BrowseAllCommunities = () => (
  <CommunityDirectory {...useListQuery('browse.communities', [], getOrders())} />
)

/**
 * Gets no route, so the query can't end up in an address that belongs to the page around it.
 */
export const MountedChannels = () => <ChannelDirectory {...useOwnListQuery('name')} />
export const MountedTopics = () => <TopicDirectory {...useOwnListQuery('name')} />
export const MountedCommunities = () => <CommunityDirectory {...useOwnListQuery('name')} />

/** All channels, and above them the groups in which the organisation keeps them. */
const ChannelDirectory = observer(function ChannelDirectory(query: DirectoryQuery) {
  // The strip of groups gets nothing of the query, so searching narrows the channels below it and
  // leaves the groups as they are. `listTitle` sets the channels apart from that strip.
  return (
    <FeedDirectory
      {...query}
      title={useSectionName(SectionMenu.ChannelsDirectory)}
      searchPlaceholder={t('EMPLOYEEAPP.EXPLORE.LABELS.SEARCH_CHANNELS', 'Search channels')}
      emptyTitle={t('EMPLOYEEAPP.EXPLORE.EMPTY.CHANNELS', 'No channels yet')}
      emptyText={t('EMPLOYEEAPP.EXPLORE.EMPTY.CHANNELS_HINT', 'Channels that your organization opens appear here.')}
      retrieveItemsAsync={readChannels}
      listTitle={t('EMPLOYEEAPP.EXPLORE.LABELS.ALL_CHANNELS', 'All channels')}
    >
      <FeedStrip
        title={t('EMPLOYEEAPP.HOME.RESOURCES.GROUPS', 'Channel groups')}
        hasPictures={false}
        retrieveItemsAsync={readChannelGroups}
      />
    </FeedDirectory>
  )
})

/**
 * `query.bar` goes to the category filter too, so that the choice of a category and the search
 * work on one value.
 */
const TopicDirectory = observer(function TopicDirectory(query: DirectoryQuery) {
  // The filters are set after the spread, where they win over any in the query. They are named
  // here because `MountedTopics` makes its query without them.
  return (
    <FeedDirectory
      {...query}
      filters={getTopicFilters()}
      filterButtons={<TopicCategoryFilter {...query.bar} />}
      title={useSectionName(SectionMenu.TopicDirectory)}
      searchPlaceholder={t('EMPLOYEEAPP.EXPLORE.LABELS.SEARCH_TOPICS', 'Search topics')}
      emptyTitle={t('EMPLOYEEAPP.EXPLORE.EMPTY.TOPICS', 'No topics yet')}
      emptyText={t('EMPLOYEEAPP.EXPLORE.EMPTY.TOPICS_HINT', 'Pages about one subject will be gathered here.')}
      retrieveItemsAsync={readTopics}
    />
  )
})

/**
 * Adds neither filters nor a strip, so this is the plainest use of `FeedDirectory` to start from
 * for another kind of feed.
 */
const CommunityDirectory = observer(function CommunityDirectory(query: DirectoryQuery) {
  return (
    <FeedDirectory
      {...query}
      title={useSectionName(SectionMenu.CommunityDirectory)}
      searchPlaceholder={t('EMPLOYEEAPP.EXPLORE.LABELS.SEARCH_COMMUNITIES', 'Search communities')}
      emptyTitle={t('EMPLOYEEAPP.EXPLORE.EMPTY.COMMUNITIES', 'No communities yet')}
      emptyText={t(
        'EMPLOYEEAPP.EXPLORE.EMPTY.COMMUNITIES_HINT',
        'Communities where colleagues share an interest appear here.',
      )}
      retrieveItemsAsync={readCommunities}
    />
  )
})

/** What somebody follows, and the communities that they belong to. */
export const BrowseMyChannels = () => (
  <FeedDirectory
    {...useListQuery('browse.mychannels', [], getOrders())}
    title={t('EMPLOYEEAPP.EXPLORE.LABELS.MY_CHANNELS', 'What you follow')}
    searchPlaceholder={t('EMPLOYEEAPP.EXPLORE.LABELS.SEARCH_MINE', 'Search what you follow')}
    emptyTitle={t('EMPLOYEEAPP.EXPLORE.EMPTY.MINE', 'You don’t follow anything yet')}
    emptyText={t(
      'EMPLOYEEAPP.EXPLORE.EMPTY.MINE_HINT',
      'Follow a channel or a topic, or join a community, and you find it here.',
    )}
    retrieveItemsAsync={readMyFeeds}
  />
)

/**
 * Made once for the module, so that each drawing passes on the same function and not a new one
 * that looks like a change. The components above may use these constants although they stand
 * below, because they read them when they are drawn, after the module has run.
 */
const readChannels = readFeedsOf('Channel')
const readChannelGroups = readFeedsOf('ChannelGroup')
const readTopics = readFeedsOf('Topic')
const readCommunities = readFeedsOf('Community')
