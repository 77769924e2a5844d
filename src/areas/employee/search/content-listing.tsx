import type { FeedPost } from '~/data/posts/post'
import { getFeedState, getViewPostState } from '~/data/posts/post-links'
import { browseService } from '~/data/publishing/browse-service'
import { ItemGrid } from '~/kit/lists/grid/item-grid'
import { EmptyState } from '~/kit/lists/states/empty-state'
import type { ListAnswer, ListCriteria } from '~/kit/lists/store/list-record'
import { ContentPostCard, type ContentPost } from '~/parts/posts/content-post-card'
import { feedOfPost, titleOfPost } from '~/parts/posts/post-words'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'

interface Props {
  keyword?: string
  tag?: string
  /** Gets how many posts fit. */
  onLoad?: (totalItems: number) => void
}

/** Posts with a keyword or a tag, the newest change first. */
export function BrowseSearchContentListing({ keyword = '', tag = '', onLoad }: Props) {
  return (
    <ItemGrid
      key={`${keyword} ${tag}`}
      aria-label={t('EMPLOYEEAPP.SEARCH.LABELS.NEWS', 'News')}
      itemTemplate={ContentPostCard}
      itemWidth={280}
      paging={{ type: 'virtual', itemsPerPage: pageSize }}
      retrieveItemsAsync={(criteria) => findContents(criteria, keyword, tag)}
      onDataLoad={(_, totalItems) => onLoad?.(totalItems)}
      emptyState={<NothingFound keyword={keyword} tag={tag} />}
    />
  )
}

function NothingFound({ keyword, tag }: { keyword: string; tag: string }) {
  if (!keyword && !tag) {
    return (
      <EmptyState
        imageSrc="images/smcta/no-content.svg"
        title={t('EMPLOYEEAPP.SEARCH.LABELS.NO_CONTENTS', 'Nothing here yet')}
        text={t('EMPLOYEEAPP.SEARCH.LABELS.NO_CONTENTS_HINT', 'What your channels show will appear here.')}
      />
    )
  }
  return (
    <EmptyState
      role="status"
      imageSrc="images/smcta/no-search-results.svg"
      title={
        keyword
          ? t('EMPLOYEEAPP.SEARCH.LABELS.NO_RESULTS', 'No news about “{{keyword}}”', { keyword })
          : t('EMPLOYEEAPP.SEARCH.LABELS.NO_TAGGED', 'Nothing is tagged “{{tag}}”', { tag })
      }
      text={
        keyword &&
        t('EMPLOYEEAPP.SEARCH.LABELS.OTHER_KINDS', 'Channels, rooms and reservations show up above while you type.')
      }
      buttonText={t('EMPLOYEEAPP.SEARCH.LABELS.SHOW_NEWEST', 'Show the newest')}
      onButtonClick={showNewest}
    />
  )
}

const showNewest = () => void routerService.navigate('browse.search')

const pageSize = 12

async function findContents(
  { limit = pageSize, start = 0 }: ListCriteria,
  keyword: string,
  tag: string,
): Promise<ListAnswer<ContentPost>> {
  const { items, size } = await browseService.getContents({
    start,
    limit,
    sortBy: '-updatedAt',
    ...(keyword && { keywords: keyword }),
    ...(tag && { filters: [{ key: 'tags', value: tag }] }),
  })
  return { items: items.map((post, index) => toRow(post, start + index, keyword)), totalItems: size }
}

function toRow(post: FeedPost, position: number, keyword: string): ContentPost {
  const { id, channelId } = post
  return {
    id,
    name: titleOfPost(post),
    post,
    // Of all addresses of posts, only this one says what somebody searched for, so that they can leaf on from there.
    thumbnailSref: keyword
      ? { state: 'browse.content', params: { pid: id, ci: position, keyword } }
      : getViewPostState(post, { postIndex: position }),
    channelSref: channelId ? { state: 'browse.channel', params: { chid: channelId } } : getFeedState(feedOfPost(post)),
  }
}
