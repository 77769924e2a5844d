/*
 * Shows a feed's posts as an endless list that keeps only part of its cards in the page. The feed
 * query delivers the posts loaded so far, and the list asks for the next ones from an effect when
 * the last visible row comes near the end. New posts are only counted, until a press on the button
 * takes them in and scrolls to the top. The filter goes to both queries and on to each card as its
 * context.
 */
import { ArrowUp } from 'lucide-react'
import { type FocusEvent, memo, useEffect, useMemo, useRef, useState } from 'react'
import { type FeedPostsFilter, usualOrder } from '~/data/posts/feed-posts'
import type { FeedPost } from '~/data/posts/post'
import { Button } from '~/kit/buttons/button'
import { useVisibleRows } from '~/kit/lists/rows/use-visible-rows'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { PictureLoading } from '~/kit/media/use-picture'
import { useFeedPostsQuery, useNewPosts } from '~/parts/posts/cache/feed-queries'
import { PostSocialCard, PostSocialCardSkeleton } from '~/parts/posts/card/post-social-card'
import { LoadFailure } from '~/parts/screens/load-failure'
import { t } from '~/platform/texts/texts'
import * as styles from './feed-posts.css'

interface Props {
  filter: FeedPostsFilter
  /** Somebody looks for some of them. */
  isNarrowed: boolean
  /** Forgets what somebody was looking for. */
  onShowAll(): void
}

/** The posts of a feed, on and on. New ones wait above until somebody wants to see them. */
export function FeedPosts({ filter, isNarrowed, onShowAll }: Props) {
  const top = useRef<HTMLDivElement>(null)
  const { data, isError, isFetchNextPageError, hasNextPage, isFetching, fetchNextPage, refetch } =
    useFeedPostsQuery(filter)
  const newPosts = useNewPosts(filter)
  // The scroll margin of the top style leaves room for whatever covers the upper edge, so the
  // first card isn't hidden under it.
  const showNew = () => {
    newPosts.show()
    top.current?.scrollIntoView({ block: 'start' })
  }
  // Data is checked before the error, so posts that are already there stay in sight when a later
  // request fails.
  if (!data) {
    return isError ? <LoadFailure onTryAgain={() => void refetch()} /> : <PostsSkeleton />
  }
  if (data.items.length === 0) return <NoPosts isNarrowed={isNarrowed} onShowAll={onShowAll} />

  return (
    <div ref={top} className={styles.top}>
      {newPosts.count > 0 && (
        <div className={styles.news}>
          <Button size="small" icon={ArrowUp} onClick={showNew}>
            {t('EMPLOYEEAPP.CHANNELS.LABELS.NEW_POSTS', '{{number | one: # new post | other: # new posts}}', {
              number: newPosts.count,
            })}
          </Button>
        </div>
      )}
      <PostCardList
        posts={data.items}
        filter={filter}
        onLoadMore={() => {
          // The list calls this after each of its renders near the end, so a request that is under
          // way must not start another. After a failed page only the button below the list tries
          // again; otherwise each render would repeat the request.
          if (hasNextPage && !isFetching && !isFetchNextPageError) void fetchNextPage()
        }}
      />
      {isFetchNextPageError && <LoadFailure onTryAgain={() => void fetchNextPage()} />}
      {hasNextPage && !isFetchNextPageError && <PostSocialCardSkeleton />}
    </div>
  )
}

interface ListProps {
  posts: FeedPost[]
  filter: FeedPostsFilter
  onLoadMore(): void
}

/** Draws the cards in sight, and asks for more before people reach the end. */
function PostCardList({ posts, filter, onLoadMore }: ListProps) {
  const container = useRef<HTMLDivElement>(null)
  // Index of the row that holds the focus, or -1 for none. It goes to the hook as the row to keep,
  // since removing a focused card from the page would lose the focus.
  const [focusedIndex, setFocusedIndex] = useState(-1)
  // Row starts include the margin, so drawing subtracts it: a start of 1000 with a margin of 300
  // puts the row 700px down in the container. Gap and usual size are in pixels, and measureElement
  // replaces the assumed 400 with the real height.
  const { rows, margin } = useVisibleRows({
    container,
    count: posts.length,
    gap: 16,
    keptIndex: focusedIndex,
    usualSize: 400,
    getItemKey: useKeys(posts),
  })
  const lastInSight = rows.range?.endIndex ?? 0
  // Has no dependency list on purpose: it checks again after each render. With 20 posts it asks
  // from index 16 on; with a single post the limit is 0, so it asks at once. The callback must
  // therefore bear repeated calls.
  useEffect(() => {
    if (lastInSight >= Math.floor(0.8 * posts.length)) onLoadMore()
  })

  return (
    <PictureLoading value="eager">
      <div
        ref={container}
        role="feed"
        aria-label={t('EMPLOYEEAPP.CHANNELS.TABS.POSTS', 'Posts')}
        className={styles.list}
        style={{ height: rows.getTotalSize() }}
        onFocus={(event) => setFocusedIndex(indexOf(event))}
        onBlur={() => setFocusedIndex(-1)}
      >
        {rows.getVirtualItems().map(({ key, index, start }) => {
          const post = posts[index]
          return (
            post && (
              <div
                key={key}
                ref={rows.measureElement}
                data-index={index}
                className={styles.row}
                style={{ transform: `translateY(${start - margin}px)` }}
              >
                <ListedCard post={post} filter={filter} index={index} />
              </div>
            )
          )
        })}
      </div>
    </PictureLoading>
  )
}

/** While people scroll, only those that come into sight are drawn. */
const ListedCard = memo(function ListedCard({ post, filter, index }: ListedProps) {
  // The memo holds only while post and filter stay the same objects; the context built here is new
  // on each draw.
  const { feedId, sortBy = usualOrder, postType } = filter
  const context = { feedId, channelId: feedId, sort: sortBy, filter: postType, list: filter, postIndex: index }
  return <PostSocialCard post={post} feedContext={context} />
})

interface ListedProps extends Pick<ListProps, 'filter'> {
  post: FeedPost
  index: number
}

/** The same function for the same posts, also when one of them has changed. */
function useKeys(posts: FeedPost[]) {
  // Joined ids compare by value, so a new array with the same ids in the same order keeps the
  // function. Ids must not contain a comma, or the keys would shift against the posts.
  const ids = posts.map(({ id }) => id).join()
  return useMemo(() => {
    const keys = ids.split(',')
    return (index: number) => keys[index] ?? index
  }, [ids])
}

/**
 * Focus events bubble in React, so the target may lie deep in a card. A button in the row with
 * data-index "7" gives 7; a target outside any row gives -1.
 */
const indexOf = ({ target }: FocusEvent): number =>
  Number(target.closest<HTMLElement>('[data-index]')?.dataset.index ?? -1)

export const PostsSkeleton = () => (
  <div className={styles.top} aria-busy>
    <PostSocialCardSkeleton />
    <PostSocialCardSkeleton />
  </div>
)

const NoPosts = ({ isNarrowed, onShowAll }: { isNarrowed: boolean; onShowAll(): void }) =>
  isNarrowed ? (
    <EmptyState
      imageSrc="images/smcta/no-search-results.svg"
      title={t('EMPLOYEEAPP.CHANNELS.EMPTY.NO_MATCH_TITLE', 'No post fits')}
      text={t('EMPLOYEEAPP.CHANNELS.EMPTY.NO_MATCH_TEXT', 'Try other words or fewer tags.')}
      buttonText={t('EMPLOYEEAPP.CHANNELS.ACTIONS.SHOW_ALL', 'Show all posts')}
      onButtonClick={onShowAll}
    />
  ) : (
    <EmptyState
      imageSrc="images/smcta/no-content.svg"
      title={t('EMPLOYEEAPP.CHANNELS.EMPTY.TITLE', 'No posts yet')}
      text={t('EMPLOYEEAPP.CHANNELS.EMPTY.TEXT', 'What people write will appear here.')}
    />
  )
