import { Link, Unlink } from 'lucide-react'
import { getPostName, getPostTypeLabel } from '~/data/posts/managing/managed-post'
import { postsHelper } from '~/data/posts/managing/posts-helper'
import type { FeedPost } from '~/data/posts/post'
import { Icon } from '~/kit/icons/icon'
import type { TableColumn } from '~/kit/lists/table/table-columns'
import type { TableRecord } from '~/kit/lists/table/table-record'
import { TextTooltip } from '~/kit/overlays/tooltip'
import { cutOff } from '~/kit/styles/text.css'
import { colors } from '~/kit/styles/tokens'
import { PageAuthorsCard } from '~/parts/posts/page-authors-card'
import { PostName, PostPicture } from '~/parts/posts/post-cells'
import { FeedEnums } from '~/platform/enums/feed-enums'
import { PostOriginEnums } from '~/platform/enums/post-origin-enums'
import { arrayToLabel } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { timeago } from '~/platform/time/format'
import { PostsStatusCol } from './posts-status-col'
import * as styles from './posts.css'

/** A post in the directory. */
export type DirectoryPost = FeedPost & TableRecord & { name: string }

export function toDirectoryPost(post: FeedPost): DirectoryPost {
  // What a praise is for says more than the name of its kind.
  const shown = post.postType === FeedEnums.PostType.Praise ? { ...post, title: undefined } : post
  return { ...shown, name: getPostName(shown), _ActionMenu: [{ items: postsHelper.getPostContextMenu(post) }] }
}

export const getPostColumns = (): TableColumn<DirectoryPost>[] => [
  { name: 'thumbnail', width: 72, template: ({ item }) => <PostPicture post={item} /> },
  {
    name: 'title',
    label: t('POSTS.COLUMNS.POST', 'Post'),
    template: ({ item }) => <PostName name={item.name} detail={getPostTypeLabel(item)} />,
  },
  {
    name: 'feeds',
    label: t('POSTS.COLUMNS.FEEDS', 'Published to'),
    sortable: false,
    template: ({ item }) => <FeedNames feeds={item.feeds} />,
    cellClass: 'hide-column-sm',
  },
  {
    name: 'updatedAt',
    label: t('POSTS.COLUMNS.MODIFIED', 'Modified'),
    width: 124,
    template: ({ item }) => <Modified post={item} />,
    cellClass: 'hide-column-sm',
  },
  {
    name: 'authors',
    label: t('POSTS.COLUMNS.AUTHORS', 'Authors'),
    sortable: false,
    width: 88,
    template: ({ item }) => <PageAuthorsCard authors={item.authors} />,
    cellClass: 'hide-column-sm',
  },
  {
    name: 'status',
    label: t('COMMON.LABELS.STATUS', 'Status'),
    sortable: false,
    width: 120,
    template: ({ item }) => <PostsStatusCol post={item} />,
  },
]

function FeedNames({ feeds }: Pick<FeedPost, 'feeds'>) {
  const [first, ...others] = feeds.map(({ name }) => name)
  if (others.length === 0) return first && <bdi className={cutOff}>{first}</bdi>
  return (
    <TextTooltip tooltipText={arrayToLabel(feeds.map(({ name }) => name))} onlyShowOnOverflow={false}>
      {t('POSTS.LABELS.FEEDS', '{{count}} feeds', { count: feeds.length })}
    </TextTooltip>
  )
}

/** When, and whether a connector keeps it up to date. */
function Modified({ post }: { post: FeedPost }) {
  const sync = getSyncInfo(post)
  const time = timeago(post.updatedAt)
  if (!sync) return time
  return (
    <TextTooltip tooltipText={sync.text} onlyShowOnOverflow={false}>
      <span className={styles.modified}>
        <Icon
          path={sync.isCut ? Unlink : Link}
          size={16}
          strokeColor={sync.isBroken ? colors.negative : colors.neutral600}
          role="img"
          aria-label={sync.text}
        />
        {time}
      </span>
    </TextTooltip>
  )
}

export function getSyncInfo({
  postOrigin,
  authors,
  updatedBy,
}: Pick<FeedPost, 'postOrigin' | 'authors' | 'updatedBy'>) {
  if (!postOrigin) return undefined
  const { name, status, syncStatus, syncStatusUpdatedBy, syncStatusUpdatedByUserId } = postOrigin
  if (syncStatus === PostOriginEnums.SyncStatus.Overridden) {
    const author = authors.find(({ userId }) => userId === syncStatusUpdatedByUserId)
    const editor = syncStatusUpdatedBy || author?.displayName || updatedBy || ''
    return { isCut: true, text: t('POSTS.SYNC.OVERRIDDEN', '{{editor}} overrode the connector updates', { editor }) }
  }
  if (!status) return undefined
  return status === PostOriginEnums.OriginStatus.Active
    ? { text: t('POSTS.SYNC.ACTIVE', 'Syncing from {{name}}', { name }) }
    : { isBroken: true, text: t('POSTS.SYNC.STOPPED', 'Updates have stopped syncing from {{name}}', { name }) }
}
