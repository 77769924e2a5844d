import { Search, X } from 'lucide-react'
import { type ComponentProps, type ReactNode, useEffect, useState } from 'react'
import type { CommunityWidget } from '~/data/feeds/community'
import type { Feed as FeedRecord } from '~/data/feeds/feed'
import { browseNavbarService } from '~/data/navigation/navbar-service'
import { isFeedEditor } from '~/data/posts/post-rights'
import { getWidgetNameByType } from '~/data/theme/widget-labels'
import { IconButton } from '~/kit/buttons/icon-button'
import { ListBar } from '~/kit/lists/bar/list-bar'
import { EmployeePage } from '~/kit/layout/employee-page'
import { FoldingSection } from '~/kit/layout/folding-section'
import { usePageTitle } from '~/kit/layout/page-title'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { useStillWhilePressed } from '~/kit/layout/use-still-while-pressed'
import { lazyPart } from '~/kit/overlays/lazy-part'
import { mediaQueries } from '~/kit/styles/tokens'
import { CommunityWidgets } from '~/parts/communities/community-widgets'
import { feedTint } from '~/parts/feeds/feed-tint'
import { useFeedQuery, useFeedViewQuery } from '~/parts/posts/cache/feed-queries'
import { LoadFailure } from '~/parts/screens/load-failure'
import { isForbidden } from '~/platform/requests/request-service'
import { listFacts } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { translatedText } from '~/platform/texts/variations'
import { ClosedFeed } from './closed-feed'
import { readFilesPath, reportedPath, useCommunityPage } from './community-page'
import { type FeedFilters, isNarrowed, listTags, toPostsFilter } from './feed-filters'
import { FeedHeader, FeedHeaderSkeleton } from './feed-header'
import { FeedPosts, PostsSkeleton } from './feed-posts'
import { FeedTabs } from './feed-tabs'
import { FeedTagsPanel } from './feed-tags-panel'
import * as styles from './feed-in-full.css'
import { FilesOfCommunity } from './files-of-community'
import { PinnedPosts } from './pinned-posts'
import { WriteHere } from './write-here'

interface Props {
  feedId: string
  isCommunity?: boolean
  /** Of a community: what is shown in place of its posts. */
  path?: string | null
  filters: FeedFilters
  onFilter(filters: FeedFilters, path?: string | null): void
}

/** What is new in a channel, a topic or a community. Its record, pinned posts and first posts load side by side. */
export function FeedInFull({ feedId, isCommunity = false, path, filters, onFilter }: Props) {
  const { data: feed, error, refetch } = useFeedQuery(feedId)
  useFeedViewQuery(feedId)
  useNamedScreen(feed)
  const { library, isWaiting, isLate, aboveWidgets, sideWidgets, retryWidgets } = useCommunityPage(
    feedId,
    isCommunity,
    feed,
  )
  const files = isCommunity ? readFilesPath(path) : undefined
  const isModerator = isCommunity && feed !== undefined && isFeedEditor(feed)
  const areReportsShown = isModerator && path === reportedPath
  const arePostsShown = !files && !areReportsShown
  // Who has typed a search and taps on a post that is there already means that post.
  const shownFilters = useStillWhilePressed(filters)
  const isDesk = useMediaQuery(mediaQueries.tabletLandscape)
  const hasSide = (sideWidgets.length > 0 || retryWidgets) && (isDesk || !(isLate || isNarrowed(shownFilters)))
  // Whoever has left a private community sees no more of it.
  if (error && (!feed || isForbidden(error))) {
    return <ClosedFeed {...{ feedId, isCommunity }} failure={error} onTryAgain={() => void refetch()} />
  }

  return (
    <EmployeePage tint={feedTint(feed)}>
      <div className={styles.page}>
        {feed ? <FeedHeader feed={feed} onChange={() => void refetch()} /> : <FeedHeaderSkeleton />}
        <div className={styles.columns}>
          <WhatIsShown
            feedId={feedId}
            filters={filters}
            path={arePostsShown ? null : path}
            hasFiles={Boolean(library.data ?? files)}
            isModerator={isModerator}
            onFilter={onFilter}
            more={
              hasSide && (
                <>
                  {sideWidgets.length > 0 && <SideWidgets communityId={feedId} widgets={sideWidgets} />}
                  {retryWidgets && (
                    <LoadFailure
                      text={t('EMPLOYEEAPP.COMMUNITY.WIDGETS.NOT_LOADED', 'What else belongs here didn’t load.')}
                      onTryAgain={retryWidgets}
                    />
                  )}
                </>
              )
            }
          />
          {areReportsShown && (
            <div className={styles.wide}>
              <ReportedInCommunity communityId={feedId} />
            </div>
          )}
          {files && (
            <div className={styles.wide}>
              <FilesOfCommunity
                library={library}
                isMember={feed?.membershipStatus?.toLowerCase() === 'joined'}
                folderId={files.folderId}
                onPath={(next) => onFilter({}, next)}
              />
            </div>
          )}
          {arePostsShown && (
            <PostsOfFeed
              {...{ feedId, feed, isWaiting }}
              filters={shownFilters}
              widgets={aboveWidgets}
              onShowAll={() => onFilter({})}
            />
          )}
        </div>
      </div>
    </EmployeePage>
  )
}

/** They stand beside the posts. On a phone that is above them, so people open them there. */
function SideWidgets(props: Omit<ComponentProps<typeof CommunityWidgets>, 'size'>) {
  const isDesk = useMediaQuery(mediaQueries.tabletLandscape)
  if (isDesk) return <CommunityWidgets {...props} size="small" />
  const names = props.widgets.map((widget) => translatedText(widget, 'name') || getWidgetNameByType(widget.type))
  return (
    <FoldingSection title={listFacts(names)}>
      <CommunityWidgets {...props} size="mobile" />
    </FoldingSection>
  )
}

interface PostsOfFeedProps {
  feedId: string
  feed: FeedRecord | undefined
  filters: FeedFilters
  /** They stand above the posts, unless people look for something. */
  widgets: readonly CommunityWidget[]
  /** Until they are known, so that they don't push the posts down. */
  isWaiting: boolean
  onShowAll(): void
}

function PostsOfFeed({ feedId, feed, filters, widgets, isWaiting, onShowAll }: PostsOfFeedProps) {
  const isDesk = useMediaQuery(mediaQueries.tabletLandscape)
  const areAll = !isNarrowed(filters)
  return (
    <div className={styles.posts}>
      {feed && <WriteHere feed={feed} />}
      {areAll && widgets.length > 0 && (
        <CommunityWidgets communityId={feedId} widgets={widgets} size={isDesk ? 'large' : 'mobile'} />
      )}
      {areAll && <PinnedPosts feedId={feedId} />}
      {isWaiting ? (
        <PostsSkeleton />
      ) : (
        <FeedPosts filter={toPostsFilter(feedId, filters)} isNarrowed={!areAll} onShowAll={onShowAll} />
      )}
    </div>
  )
}

const ReportedInCommunity = lazyPart(() => import('./reported-in-community'))

interface ShownProps extends ComponentProps<typeof FeedTabs> {
  /** Stands below search and tags. Without it, these stay in sight beside the posts. */
  more: ReactNode
}

/** On a phone, search and tags wait behind a button: people come to read. */
function WhatIsShown({ more, ...tabs }: ShownProps) {
  const { feedId, filters, path, onFilter } = tabs
  const isDesk = useMediaQuery(mediaQueries.tabletLandscape)
  const tags = listTags(filters)
  const isLookingFor = tags.length > 0 || Boolean(filters.keyword)
  const [isSearching, setIsSearching] = useState(false)
  // Whoever takes the last tag back may choose another one.
  const [isOpen, setIsOpen] = useState(isLookingFor)
  if (isLookingFor && !isOpen) setIsOpen(true)
  const toggle = () => {
    setIsSearching(!isOpen)
    setIsOpen(!isOpen)
    if (isLookingFor) onFilter({ type: filters.type })
  }
  return (
    <>
      <div className={styles.types}>
        <FeedTabs {...tabs} />
        {!isDesk && !path && (
          <IconButton
            category="raised"
            icon={isOpen ? X : Search}
            iconA11yMessage={searchLabel()}
            aria-expanded={isOpen}
            onClick={toggle}
          />
        )}
      </div>
      {(isDesk || isOpen || more) && !path && (
        <div className={more ? styles.longSide : styles.side}>
          {(isDesk || isOpen) && (
            <>
              <ListBar
                value={{ keywords: filters.keyword ?? '' }}
                onChange={({ keywords }) => onFilter({ ...filters, keyword: keywords })}
                searchPlaceholder={searchLabel()}
                autoFocus={isSearching}
              />
              <FeedTagsPanel
                feedId={feedId}
                currentTags={tags}
                setCurrentTags={(chosen) => onFilter({ ...filters, tags: chosen.join(',') })}
              />
            </>
          )}
          {more}
        </div>
      )}
    </>
  )
}

const searchLabel = () => t('EMPLOYEEAPP.CHANNELS.LABELS.SEARCH_POSTS', 'Search these posts')

/** For the browser's tab and the bar above. */
function useNamedScreen(feed: FeedRecord | undefined): void {
  const name = feed?.name
  usePageTitle(name)
  useEffect(() => {
    if (name) browseNavbarService.setView({ title: name })
  }, [name])
}
