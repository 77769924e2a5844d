/*
 * Gathers what there is to explore on one page: strips of channel groups, channels, topics and
 * communities, and below them the list of recent posts. Each strip reads its own feeds and names
 * the route of the full directory, so that they load independently of each other. The header is
 * also exported alone, with the same title and link, for pages that bring their own content.
 */
import { observer } from 'mobx-react-lite'
import { newestChangeFirst, readPostsOfGroup } from '~/data/posts/post-lists'
import { EmployeePage, EmployeePageHeader } from '~/kit/layout/employee-page'
import { WidgetSection } from '~/parts/home-page/widget-section'
import { PostList } from '~/parts/posts/post-list'
import { useSectionName } from '~/parts/screens/use-section'
import { ConsoleEnums } from '~/platform/enums/console-enums'
import { link } from '~/kit/styles/text.css'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'
import { FeedStrip } from './feed-strip'
import { allNews } from './post-pages'
import { readFeedsOf } from './read-feeds'

/** Everything that there is to read, and where to look for more of it. */
export const BrowseExplore = observer(function BrowseExplore() {
  // Groups and channels lead to the same route, because the directory of channels shows the groups
  // as well. The list of posts names the group "recent" both for reading and in its context, and
  // the two have to agree.
  return (
    <EmployeePage title={useSectionName(ConsoleEnums.SectionMenu.Channels)} lead={<LinkToMine />}>
      <FeedStrip
        title={t('EMPLOYEEAPP.HOME.RESOURCES.GROUPS', 'Channel groups')}
        list={{ state: 'browse.channels' }}
        hasPictures={false}
        retrieveItemsAsync={readChannelGroups}
      />
      <FeedStrip
        title={t('EMPLOYEEAPP.SECTIONS.CHANNELS', 'Channels')}
        list={{ state: 'browse.channels' }}
        retrieveItemsAsync={readChannels}
      />
      <FeedStrip
        title={t('EMPLOYEEAPP.SECTIONS.TOPICS', 'Topics')}
        list={{ state: 'browse.topics' }}
        retrieveItemsAsync={readTopics}
      />
      <FeedStrip
        title={t('EMPLOYEEAPP.SECTIONS.COMMUNITIES', 'Communities')}
        list={{ state: 'browse.communities' }}
        retrieveItemsAsync={readCommunities}
      />
      <WidgetSection title={allNews()} isLoading={false}>
        <PostList
          aria-label={allNews()}
          readPosts={(criteria) => readPostsOfGroup('recent', criteria)}
          context={{ groupId: 'recent', sort: newestChangeFirst }}
          takesNew
          hasHeading
        />
      </WidgetSection>
    </EmployeePage>
  )
})

/** The same header for a page of somebody else's. */
export const ExploreHeader = observer(function ExploreHeader() {
  // Title and link must match those of the page above, which passes the same two to
  // `EmployeePage`.
  return <EmployeePageHeader title={useSectionName(ConsoleEnums.SectionMenu.Channels)} lead={<LinkToMine />} />
})

/**
 * `getHref` may give null, which the type of `href` doesn't take. With undefined, React leaves the
 * attribute out.
 */
const LinkToMine = () => (
  <a className={link} href={routerService.getHref('browse.mychannels') ?? undefined}>
    {t('EMPLOYEEAPP.EXPLORE.LABELS.MY_CHANNELS', 'What you follow')}
  </a>
)

/**
 * Outside the component, so that a new drawing hands the strips the same functions as before.
 */
const readChannelGroups = readFeedsOf('ChannelGroup')
const readChannels = readFeedsOf('Channel')
const readTopics = readFeedsOf('Topic')
const readCommunities = readFeedsOf('Community')
