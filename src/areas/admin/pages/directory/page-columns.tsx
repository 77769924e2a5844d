import type { ReactNode } from 'react'
import type { Page } from '~/data/pages/page'
import { getPageContextMenu, hasManyLanguages } from '~/data/pages/pages-menu'
import { getPostName } from '~/data/posts/managing/managed-post'
import { spacesHelper } from '~/data/spaces/spaces-helper'
import { TextLink } from '~/kit/buttons/text-link'
import { Badge } from '~/kit/feedback/badge'
import type { TableColumn } from '~/kit/lists/table/table-columns'
import type { TableRecord } from '~/kit/lists/table/table-record'
import { Thumbnail } from '~/kit/media/thumbnail'
import { TextTooltip } from '~/kit/overlays/tooltip'
import { PageAuthorsCard } from '~/parts/posts/page-authors-card'
import { PostName } from '~/parts/posts/post-cells'
import { FeedEnums } from '~/platform/enums/feed-enums'
import { PagesEnums } from '~/platform/enums/pages-enums'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { routerService } from '~/platform/router/router'
import { languagesHelper } from '~/platform/texts/languages-helper'
import { arrayToLabel } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { timeago } from '~/platform/time/format'
import * as styles from './page-columns.css'

/** A page in the directory. */
export type ListedPage = TableRecord & { id: string; name: string; page: Page }

export const toPageRow = (page: Page, topicId?: string): ListedPage => ({
  id: page.id,
  name: getPostName({ title: page.name || page.title, postType: FeedEnums.PostType.Page }),
  page,
  _ActionMenu: [{ items: getPageContextMenu(page, { topicId }) }],
})

export const getPageColumns = (): TableColumn<ListedPage>[] => [
  {
    name: 'thumbnail',
    template: ({ item: { page } }) => (
      <Thumbnail imageSrc={page.coverImage?.contentThumbnailUrl ?? page.coverImage?.contentUrl} kind="page" size={48} />
    ),
  },
  {
    name: 'name',
    label: t('COMMON.LABELS.NAME', 'Name'),
    template: ({ item }) => <PostName name={item.name} detail={hasManyLanguages() ? writeLanguages(item.page) : ''} />,
  },
  {
    name: 'feeds',
    label: t('POSTS.COLUMNS.FEEDS', 'Published to'),
    sortable: false,
    template: ({ item }) => <FeedLinks feeds={item.page.feeds} />,
    cellClass: 'hide-column-sm',
  },
  {
    name: 'updatedAt',
    label: t('POSTS.COLUMNS.MODIFIED', 'Modified'),
    width: 112,
    template: ({ item }) => timeago(item.page.updatedAt),
    cellClass: 'hide-column-sm',
  },
  {
    name: 'authors',
    label: t('POSTS.COLUMNS.AUTHORS', 'Authors'),
    sortable: false,
    width: 88,
    template: ({ item }) => <PageAuthorsCard authors={item.page.authors} />,
    cellClass: 'hide-column-sm',
  },
  {
    name: 'publishStatus',
    label: t('COMMON.LABELS.STATUS', 'Status'),
    sortable: false,
    width: 148,
    template: ({ item }) => <StatusOfPage {...item.page} />,
  },
]

/** "English and German", or how many there are. */
function writeLanguages({ variations }: Page): ReactNode {
  const names = (variations?.items ?? []).flatMap(
    ({ languageKey }) => languagesHelper.getLanguageByKey(languageKey, true)?.label ?? [],
  )
  if (names.length <= 2) return arrayToLabel(names)
  // More have no room.
  return (
    <TextTooltip tooltipText={arrayToLabel(names)} onlyShowOnOverflow={false}>
      {t('PAGES.LABELS.LANGUAGES', '{{count}} languages', { count: names.length })}
    </TextTooltip>
  )
}

/** Each leads to where it is looked after. */
const FeedLinks = ({ feeds }: Pick<Page, 'feeds'>) => (
  <span className={styles.feeds}>
    {feeds.map(({ feedId, feedName, feedType }) => (
      <span key={feedId} dir="auto" className={styles.feed}>
        <TextLink text={feedName} rows={2} onClick={() => void openFeed(feedId, feedName, feedType)} />
      </span>
    ))}
  </span>
)

async function openFeed(id: string, name: string, type: string): Promise<void> {
  const isTopic = type === FeedEnums.FeedSubType.Topic
  if (!isTopic && type !== FeedEnums.FeedSubType.Community) {
    const isEditor = permissionHelper.isChannelEditor(id)
    await routerService.navigate(isEditor ? 'channels.edit' : 'browse.channelpage', { id })
    return
  }
  const mayRun =
    permissionHelper.isChannelManagerAdmin() ||
    (isTopic ? permissionHelper.isTopicPublisher(id) : permissionHelper.isCommunityOwner(id))
  await spacesHelper.openEditor({ id, name, type, permission: mayRun ? 'rwd' : 'r' })
}

/** Whether people can read it. */
function StatusOfPage({ publishStatus }: Pick<Page, 'publishStatus'>) {
  const { Published, Scheduled, Expired } = PagesEnums.PublishStatus
  if (publishStatus === Published) return <Badge tone="good">{t('PAGES.STATUS.PUBLISHED', 'Published')}</Badge>
  if (publishStatus === Scheduled) return <Badge tone="info">{t('PAGES.STATUS.SCHEDULED', 'Scheduled')}</Badge>
  if (publishStatus === Expired) return <Badge tone="warn">{t('PAGES.STATUS.EXPIRED', 'Expired')}</Badge>
  return <Badge>{t('PAGES.STATUS.NOT_PUBLISHED', 'Not Published')}</Badge>
}
