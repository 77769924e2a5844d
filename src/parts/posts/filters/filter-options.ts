import { getReportStateLabel } from '~/data/post-reports/report-state'
import { nameConnectorStatus } from '~/parts/connectors/connector-cells'
import { FeedConnectorEnums } from '~/platform/enums/feed-connector-enums'
import { PostEnums } from '~/platform/enums/post-enums'
import { PostOriginEnums } from '~/platform/enums/post-origin-enums'
import { t } from '~/platform/texts/texts'

const { Published, Draft, Scheduled, Expired } = PostEnums.Status

export const getPostKinds = () => [
  { value: 'Post', label: t('POSTS.FILTERS.POSTS', 'Posts') },
  { value: 'Story', label: t('POSTS.FILTERS.STORIES', 'Stories') },
  { value: 'Page', label: t('POSTS.FILTERS.PAGES', 'Pages') },
  { value: 'Event', label: t('POSTS.FILTERS.EVENTS', 'Events') },
  { value: 'Poll', label: t('POSTS.FILTERS.POLLS', 'Polls') },
  { value: 'Praise', label: t('POSTS.FILTERS.PRAISES', 'Praises') },
  { value: 'Question', label: t('POSTS.FILTERS.QUESTIONS', 'Questions') },
]

export const getPostStates = () => [
  { value: Published, label: t('POSTS.STATUS.PUBLISHED', 'Published') },
  { value: Draft, label: t('POSTS.STATUS.DRAFT', 'Draft') },
  { value: Scheduled, label: t('POSTS.STATUS.SCHEDULED', 'Scheduled') },
  { value: Expired, label: t('POSTS.STATUS.EXPIRED', 'Expired') },
]

export const getReportStates = () =>
  (['pending', 'allowed', 'removed'] as const).map((value) => ({ value, label: getReportStateLabel(value) }))

/** How the connector is that brought a post in, or that it no longer keeps it up to date. */
export const getConnectorStates = () => [
  ...Object.values(FeedConnectorEnums.Status).map((value) => ({ value, label: nameConnectorStatus(value) })),
  { value: PostOriginEnums.SyncStatus.Overridden, label: t('POSTS.FILTERS.OVERRIDDEN', 'Changed here') },
]
