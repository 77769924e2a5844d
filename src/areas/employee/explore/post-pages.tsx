import { useCurrentStateAndParams } from '@uirouter/react'
import { observer } from 'mobx-react-lite'
import { feedClient } from '~/data/feeds/feed-client'
import { newestChangeFirst, readFeatured, readPostsOfGroup, readVideos } from '~/data/posts/post-lists'
import { quickPostHelper } from '~/data/posts/quick-post-helper'
import { VisuallyHidden } from '~/kit/buttons/visually-hidden'
import { EmployeePage } from '~/kit/layout/employee-page'
import { useLoaded } from '~/kit/layout/use-loaded'
import { feedTint } from '~/parts/feeds/feed-tint'
import { QuickPostBox } from '~/parts/posts/quick-post-box'
import { RecordFailure } from '~/parts/screens/record-failure'
import { useSectionName } from '~/parts/screens/use-section'
import { ConsoleEnums } from '~/platform/enums/console-enums'
import { isGone } from '~/platform/requests/request-service'
import { isQuickPostAvailable } from '~/platform/session/platform-version'
import { t } from '~/platform/texts/texts'
import { PostList } from '~/parts/posts/post-list'

/** What is new in a group of channels; in the group "recent", everywhere. */
export function BrowseGroup() {
  const { cgid = '' }: { cgid?: string } = useCurrentStateAndParams().params
  return <BrowseCgContentGrid key={cgid} groupId={cgid} />
}

function BrowseCgContentGrid({ groupId }: { groupId: string }) {
  const isRecent = groupId === 'recent'
  const {
    result: group,
    failure,
    reload,
  } = useLoaded(async () => (isRecent ? undefined : feedClient.getFeedById(groupId)))
  // Its place stays free until the name is known.
  const title = isRecent ? allNews() : (group?.name ?? '\u00a0')
  if (isGone(failure)) return <RecordFailure isPage failure={failure} onTryAgain={reload} />
  return (
    <EmployeePage title={title} tint={feedTint(group)}>
      <WriteInGroup groupId={groupId} />
      <ListTitle />
      <PostList
        aria-label={title}
        readPosts={(criteria) => readPostsOfGroup(groupId, criteria)}
        context={{ groupId, sort: newestChangeFirst }}
        // Only the server knows what belongs to a group.
        takesNew={isRecent || 'inOrder'}
        hidesArticleEditor
      />
    </EmployeePage>
  )
}

/** The start of a post, for people who may write in one of the group's channels. */
function WriteInGroup({ groupId }: { groupId: string }) {
  const channelGroupId = groupId === 'recent' ? undefined : groupId
  const { result: canWrite = false } = useLoaded(async () => {
    if (!isQuickPostAvailable()) return false
    return channelGroupId ? quickPostHelper.canPost({ channelGroupId }) : quickPostHelper.canUseSharebox()
  })
  return canWrite && <QuickPostBox channelGroupId={channelGroupId} />
}

/** What the organisation wants everybody to read. */
export function BrowseFeatured() {
  const title = t('EMPLOYEEAPP.HOME.LABELS.FEATURED', 'Featured')
  return (
    <EmployeePage title={title}>
      <ListTitle />
      <PostList aria-label={title} readPosts={readFeatured} context={{ groupId: 'featured' }} />
    </EmployeePage>
  )
}

export const BrowseVideos = observer(function BrowseVideos() {
  return (
    <EmployeePage title={useSectionName(ConsoleEnums.SectionMenu.Videos)}>
      <ListTitle />
      <VideoList />
    </EmployeePage>
  )
})

export const VideoList = observer(function VideoList() {
  return (
    <PostList
      aria-label={useSectionName(ConsoleEnums.SectionMenu.Videos)}
      readPosts={readVideos}
      context={{ groupId: 'videos' }}
    />
  )
})

/** The cards have titles of their own, below it. */
const ListTitle = () => <VisuallyHidden as="h2">{t('EMPLOYEEAPP.CHANNELS.TABS.POSTS', 'Posts')}</VisuallyHidden>

export const allNews = () => t('EMPLOYEEAPP.HOME.LINKS.ALL_NEWS', 'All news')
