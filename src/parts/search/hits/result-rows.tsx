import { Globe, Lock } from 'lucide-react'
import { type ComponentType, Fragment, type ReactNode } from 'react'
import { translateMapsPoi } from '~/data/maps/place-kinds'
import { findHighlight, findTextHighlight } from '~/data/search/highlights'
import type { SearchHit } from '~/data/search/global-search-mapper'
import { authorOfHit, firstWordsOf, kindOfHit } from '~/data/search/hit-words'
import { Skeleton, SkeletonText } from '~/kit/feedback/skeleton'
import { Icon } from '~/kit/icons/icon'
import { ListItem, type ListItemProps } from '~/kit/lists/items/list-item'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { beginLine, formatBytes } from '~/platform/texts/phrases'
import { itemCount } from '~/platform/texts/item-count'
import { t } from '~/platform/texts/texts'
import { datetime, formatSpan, timeago } from '~/platform/time/format'
import { HighlightedText } from './highlighted-text'
import { HitPicture } from './hit-picture'
import * as styles from './hits.css'
import { usePeopleIn } from './hit-queries'
import { openHit, type Opening } from './open-hit'
import { labelOfType } from './type-labels'

type RowAttributes = Omit<ListItemProps, 'title' | 'subtitle' | 'children' | 'onClick'>
export type HitOfType<Type extends SearchHit['type']> = Extract<SearchHit, { type: Type }>

export interface ResultRowProps<Hit extends SearchHit = SearchHit> extends Opening, RowAttributes {
  item: Hit
}

/** Any hit as a row of a list. What it is given besides, such as a role, goes to its button. */
export function HitRow({ item, ...row }: ResultRowProps) {
  // The type says which hit it is, which no check of the types could follow.
  const ResultRow = resultRowByType[item.type] as ComponentType<ResultRowProps>
  return <ResultRow item={item} {...row} />
}

interface RowProps extends ResultRowProps {
  title: ReactNode
  subtitle?: ReactNode
}

const Row = ({ item, onNavigate, onClose, ...row }: RowProps) => (
  <ListItem {...row} onClick={() => openHit(item, { onNavigate, onClose })}>
    <HitPicture item={item} />
  </ListItem>
)

interface SubtitleProps {
  /** What is missing stays out. */
  parts: readonly (string | number | undefined)[]
}

/** Short facts, each in its own direction. */
const SubtitleLine = ({ parts }: SubtitleProps) =>
  parts.filter(Boolean).map((part, index) => (
    <Fragment key={index}>
      {index > 0 && ' · '}
      <bdi>{part}</bdi>
    </Fragment>
  ))

function FeedResultRow(row: ResultRowProps<HitOfType<'community' | 'topic' | 'channel'>>) {
  const { type, title, name, privacyMode } = row.item
  const count = usePeopleIn(row.item)
  const isPrivate = privacyMode === 'Private'
  const privacy = isPrivate
    ? t('EMPLOYEEAPP.COMMUNITY.LABELS.PRIVATE', 'Private')
    : t('EMPLOYEEAPP.COMMUNITY.LABELS.PUBLIC', 'Public')
  return (
    <Row
      {...row}
      title={title || name}
      subtitle={
        <span className={styles.withIcon}>
          <Icon path={isPrivate ? Lock : Globe} size={14} aria-label={privacy} />
          <span>
            <SubtitleLine parts={[labelOfType(type), count]} />
          </span>
        </span>
      }
    />
  )
}

/** The line that holds the word, if that isn't the title. News have none. */
function PostResultRow(row: ResultRowProps<HitOfType<'post' | 'praise' | 'poll' | 'question'>>) {
  const { item } = row
  const text = firstWordsOf(item)
  const line = findTextHighlight(item)
  const found = line && <HighlightedText defaultText={text} highlightText={line} />
  const facts = <SubtitleLine parts={[labelOfType(kindOfHit(item)), authorOfHit(item), briefly(item.publishedAt)]} />
  if (!item.title) return <Row {...row} title={found || text || labelOfType(kindOfHit(item))} subtitle={facts} />
  return <Row {...row} title={item.title} subtitle={findHighlight(item, 'title') ? facts : found || facts} />
}

function PageStoryResultRow(row: ResultRowProps<HitOfType<'page' | 'story'>>) {
  const { item } = row
  const line = findHighlight(item, 'title') ? undefined : findTextHighlight(item)
  const facts = <SubtitleLine parts={[labelOfType(item.type), authorOfHit(item), briefly(item.publishedAt)]} />
  return (
    <Row
      {...row}
      title={item.title || item.caption || item.name}
      subtitle={line ? <HighlightedText defaultText={item.caption ?? ''} highlightText={line} /> : facts}
    />
  )
}

function EventResultRow(row: ResultRowProps<HitOfType<'event'>>) {
  const { title, name, startAt, isAllDay, locations } = row.item
  const when = startAt && beginLine(datetime(startAt, isAllDay ? 'ddd' : 'ddd, LT'))
  return <Row {...row} title={title || name} subtitle={<SubtitleLine parts={[when, locations[0]?.name]} />} />
}

function PersonResultRow(row: ResultRowProps<HitOfType<'user'>>) {
  const { displayName, name, username, jobTitle, homeNetworkName, biography = '' } = row.item
  const isNamed = ['displayName', 'name', 'jobTitle', 'homeNetworkName'].some((field) => findHighlight(row.item, field))
  const line = isNamed ? undefined : findHighlight(row.item, 'biography')
  return (
    <Row
      {...row}
      title={displayName || name || username}
      subtitle={
        line ? (
          <HighlightedText defaultText={biography} highlightText={line} />
        ) : (
          <SubtitleLine parts={jobTitle || homeNetworkName ? [jobTitle, homeNetworkName] : [labelOfType('user')]} />
        )
      }
    />
  )
}

function ReservationResultRow(row: ResultRowProps<HitOfType<'reservation'>>) {
  const { name, startAt, endAt, isAllDay, resourceName } = row.item
  const time = isAllDay ? t('COMMON.LABELS.ALL_DAY', 'All day') : startAt && formatSpan(startAt, endAt ?? startAt, 'LT')
  return <Row {...row} title={name} subtitle={<SubtitleLine parts={[time, resourceName]} />} />
}

const ChannelGroupResultRow = (row: ResultRowProps<HitOfType<'channelGroup'>>) => (
  <Row
    {...row}
    title={row.item.name}
    subtitle={<SubtitleLine parts={[labelOfType('channelGroup'), itemCount(row.item.childCount ?? 0, 'channel')]} />}
  />
)

function VisitorResultRow(row: ResultRowProps<HitOfType<'visitor'>>) {
  const { name, startAt } = row.item
  return (
    <Row
      {...row}
      title={name}
      subtitle={<SubtitleLine parts={[labelOfType('visitor'), startAt && datetime(startAt, 'MMM D, LT')]} />}
    />
  )
}

const AppResultRow = (row: ResultRowProps<HitOfType<'app'>>) => (
  <Row
    {...row}
    title={row.item.name}
    subtitle={<SubtitleLine parts={[labelOfType('app'), row.item.category?.name]} />}
  />
)

const AttachmentResultRow = (row: ResultRowProps<HitOfType<'attachment'>>) => (
  <Row
    {...row}
    title={row.item.name}
    subtitle={<SubtitleLine parts={[row.item.contentSize && formatBytes(row.item.contentSize), row.item.postName]} />}
  />
)

function FederatedDocumentResultRow(row: ResultRowProps<HitOfType<'orvanti.federated.sharepoint'>>) {
  const { title, name, author, createdAt, location } = row.item
  return (
    <Row
      {...row}
      title={title || name}
      subtitle={<SubtitleLine parts={[location.name, author.name, briefly(createdAt)]} />}
    />
  )
}

function PlaceResultRow(row: ResultRowProps<HitOfType<'place'>>) {
  const { name, networkName, placeType, placeSubType } = row.item
  const kind = translateMapsPoi(placeSubType) ?? translateMapsPoi(placeType) ?? placeType
  // A building is its own location.
  const place = networkName === name ? undefined : networkName
  return <Row {...row} title={name} subtitle={<SubtitleLine parts={[kind, place]} />} />
}

export const resultRowByType: { [Type in SearchHit['type']]: ComponentType<ResultRowProps<HitOfType<Type>>> } = {
  app: AppResultRow,
  attachment: AttachmentResultRow,
  channel: FeedResultRow,
  topic: FeedResultRow,
  community: FeedResultRow,
  channelGroup: ChannelGroupResultRow,
  page: PageStoryResultRow,
  story: PageStoryResultRow,
  event: EventResultRow,
  post: PostResultRow,
  praise: PostResultRow,
  poll: PostResultRow,
  question: PostResultRow,
  place: PlaceResultRow,
  user: PersonResultRow,
  reservation: ReservationResultRow,
  visitor: VisitorResultRow,
  'orvanti.federated.sharepoint': FederatedDocumentResultRow,
}

export const SearchRowSkeleton = () => (
  <ListItem title={<SkeletonText width="60%" />} subtitle={<SkeletonText width="45%" />}>
    <Skeleton width={48} height={48} borderRadius={12} />
  </ListItem>
)

export const NoSearchResults = () => (
  <EmptyState
    role="status"
    imageSrc="images/smcta/no-search-results.svg"
    title={t('EMPLOYEEAPP.SEARCH.CTA.NO_SEARCH_RESULT_TITLE', 'Nothing found')}
    text={t('EMPLOYEEAPP.SEARCH.LABELS.NO_SEARCH_RESULT_TEXT', 'Fewer letters find more, and so do fewer filters.')}
  />
)

const briefly = (moment: Date | undefined) => timeago(moment, { includeAgo: false, useAbbreviation: true })
