import type { ComponentType, ReactNode } from 'react'
import { globalSearchHelper } from '~/data/links/global-search-helper'
import { translateMapsPoi } from '~/data/maps/place-kinds'
import { getFeedSref } from '~/data/posts/post-links'
import { postHelper } from '~/data/posts/post-helper'
import { findHighlight, findTextHighlight, splitHighlight } from '~/data/search/highlights'
import type { SearchHit } from '~/data/search/global-search-mapper'
import { authorOfHit } from '~/data/search/hit-words'
import { userProfileHelper } from '~/data/users/user-profile-helper'
import { eaVisitorsTypesHelper } from '~/data/visitors/ea-visitors-types-helper'
import { translateVisitorStatus } from '~/data/visitors/labels'
import { Chip } from '~/kit/fields/chip'
import { usePraiseTitle } from '~/parts/posts/use-praise-title'
import { useProfileHref } from '~/parts/users/use-profile-href'
import { getFileExt } from '~/platform/texts/addresses'
import { formatBytes } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { daterange, datetime, timeago } from '~/platform/time/format'
import { HighlightedText } from './highlighted-text'
import { HitAction } from './hit-action'
import { useChannelGroupPublishers, usePeopleIn, usePlaceAvailability } from './hit-queries'
import * as styles from './hits.css'
import { hrefOfHit, type Opening } from './open-hit'
import {
  ResultLink,
  ResultPicture,
  ResultPreviewField,
  ResultPreviewHeader,
  ResultPreviewListField,
  ResultTypeBadge,
} from './preview-parts'
import type { HitOfType } from './result-rows'

export interface ResultPreviewProps<Hit extends SearchHit = SearchHit> extends Opening {
  item: Hit
}

/** What there is to know about a hit, and what people can do with it at once. */
export function HitPreview({ item, ...opening }: ResultPreviewProps) {
  // The type says which hit it is, which no check of the types could follow.
  const ResultPreview = resultPreviewByType[item.type] as ComponentType<ResultPreviewProps>
  return <ResultPreview item={item} {...opening} />
}

interface PaneProps extends ResultPreviewProps {
  title?: string
  caption?: string
  captionHighlight?: string
  href?: string
  tags?: ReactNode
  /** The fields. */
  children?: ReactNode
}

function Pane({
  item,
  title,
  caption,
  captionHighlight,
  href = hrefOfHit(item),
  tags,
  children,
  ...opening
}: PaneProps) {
  const name = title || item.name || caption || ''
  return (
    <article className={styles.preview} aria-label={name}>
      <ResultLink item={item} href={href} {...opening} className={styles.pictureLink} isRepeated>
        <ResultPicture item={item} />
      </ResultLink>
      <ResultPreviewHeader
        item={item}
        href={href}
        {...opening}
        title={name}
        titleHighlight={findHighlight(item, 'title', name) ?? findHighlight(item, 'name', name)}
        caption={caption === name ? undefined : caption}
        captionHighlight={captionHighlight}
      />
      {tags}
      <div>
        <HitAction item={item} {...opening} />
      </div>
      <dl className={styles.fields}>
        {children}
        <ResultTypeBadge item={item} />
      </dl>
    </article>
  )
}

function PersonResultPreview({ item, ...opening }: ResultPreviewProps<HitOfType<'user'>>) {
  const { displayName, name, username, biography, lastLoginAt, email, jobTitle, homeNetworkName } = item
  const href = globalSearchHelper.getShareLink(useProfileHref(item.id)) || undefined
  return (
    <Pane
      item={item}
      {...opening}
      href={href}
      title={displayName || name || username}
      caption={biography}
      captionHighlight={findHighlight(item, 'biography')}
    >
      <ResultPreviewField label={t('EMPLOYEEAPP.USER_PROFILE.LABELS.LAST_LOGIN', 'Last seen')}>
        {lastLoginAt && timeago(lastLoginAt)}
      </ResultPreviewField>
      <ResultPreviewField label={t('COMMON.LABELS.EMAIL', 'Email')}>
        {email && <HighlightedText defaultText={email} highlightText={findHighlight(item, 'email')} />}
      </ResultPreviewField>
      <ResultPreviewField label={t('EMPLOYEEAPP.USER_PROFILE.LABELS.JOB_TITLE', 'Job title')}>
        {jobTitle}
      </ResultPreviewField>
      <ResultPreviewField label={t('COMMON.LABELS.LOCATION', 'Location')}>
        {homeNetworkName && (
          <HighlightedText defaultText={homeNetworkName} highlightText={findHighlight(item, 'homeNetworkName')} />
        )}
      </ResultPreviewField>
    </Pane>
  )
}

type WrittenHit = HitOfType<'post' | 'praise' | 'poll' | 'question' | 'event' | 'page' | 'story'>

/** A post of any kind; what only its kind has comes first. Without a title it goes by its author. */
function WrittenPane({ item, children, ...opening }: ResultPreviewProps<WrittenHit> & { children?: ReactNode }) {
  const { title, caption = '' } = item
  const text = postHelper.htmlToExcerpt(caption)
  return (
    <Pane
      item={item}
      {...opening}
      title={title || authorOfHit(item)}
      caption={text}
      captionHighlight={findTextHighlight(item)}
      tags={<FoundTags item={item} />}
    >
      {children}
      <AuthorField item={item} onClose={opening.onClose} />
      <ResultPreviewField label={t('COMMON.LABELS.PUBLISHED_ON', 'Published')}>
        {item.publishedAt && timeago(item.publishedAt)}
      </ResultPreviewField>
      <FeedsField item={item} />
    </Pane>
  )
}

function AuthorField({ item, onClose }: { item: WrittenHit } & Pick<Opening, 'onClose'>) {
  const name = authorOfHit(item)
  const { id } = item.authors[0] ?? {}
  return (
    <ResultPreviewListField
      label={t('COMMON.LABELS.AUTHOR', 'Author')}
      items={name ? [{ name, ...(id && { onClick: () => goToPerson(id, onClose) }) }] : []}
    />
  )
}

function FeedsField({ item }: { item: WrittenHit }) {
  const feeds: { id?: string; name?: string; type?: string; subType?: string }[] = item.feeds
  const items = feeds.flatMap(({ id, name, type, subType = type }) =>
    id && name ? [{ name, href: getFeedSref({ id, subType }) }] : [],
  )
  return <ResultPreviewListField label={t('EMPLOYEEAPP.SEARCH.LABELS.IN', 'In')} items={items} />
}

/** At most three that hold what people look for. */
function FoundTags({ item }: { item: WrittenHit }) {
  const marked = (item.highlights.tags ?? []).flatMap(splitHighlight).filter(({ isMatch }) => isMatch)
  const found = (item.tags ?? []).filter((tag) => marked.some(({ text }) => tag.includes(text.trim())))
  if (found.length === 0) return null
  return (
    <ul className={styles.tags} aria-label={t('COMMON.LABELS.TAGS', 'Tags')}>
      {found.slice(0, 3).map((tag) => (
        <li key={tag}>
          <Chip href={globalSearchHelper.getTagHref(tag, item.type) ?? undefined}>{tag}</Chip>
        </li>
      ))}
    </ul>
  )
}

function PraiseResultPreview({ item, ...opening }: ResultPreviewProps<HitOfType<'praise'>>) {
  const { praiseType, praisedPeople } = item
  const people = praisedPeople.map(({ id, displayName, userName = '' }) => ({
    name: displayName || userName,
    onClick: () => goToPerson(id, opening.onClose),
  }))
  return (
    <WrittenPane item={item} {...opening}>
      <ResultPreviewField label={t('COMMON.RESOURCES.PRAISE', 'Praise')}>
        {usePraiseTitle(praiseType)}
      </ResultPreviewField>
      <ResultPreviewListField label={t('COMMON.LABELS.PRAISED', 'Praised')} items={people} />
    </WrittenPane>
  )
}

const EventResultPreview = ({ item, ...opening }: ResultPreviewProps<HitOfType<'event'>>) => (
  <WrittenPane item={item} {...opening}>
    <ResultPreviewField label={t('COMMON.LABELS.DATE', 'Date')}>
      {item.startAt && daterange(item.startAt, item.endAt ?? item.startAt, item.isAllDay ? 'd' : undefined)}
    </ResultPreviewField>
    <ResultPreviewListField
      label={t('EMPLOYEEAPP.EVENTS.LABELS.PLACE', 'Place')}
      items={item.locations.flatMap(({ name }) => (name ? { name } : []))}
    />
  </WrittenPane>
)

const QuestionResultPreview = ({ item, ...opening }: ResultPreviewProps<HitOfType<'question'>>) => (
  <WrittenPane item={item} {...opening}>
    <ResultPreviewField label={t('EMPLOYEEAPP.SEARCH.LABELS.BEST_ANSWER', 'Best answer')}>
      {item.bestAnswer && postHelper.htmlToExcerpt(item.bestAnswer)}
    </ResultPreviewField>
  </WrittenPane>
)

const PollResultPreview = ({ item, ...opening }: ResultPreviewProps<HitOfType<'poll'>>) => (
  <WrittenPane item={item} {...opening}>
    <ResultPreviewField label={t('EMPLOYEEAPP.SEARCH.LABELS.VOTES', 'Votes')}>{item.totalVotes}</ResultPreviewField>
  </WrittenPane>
)

function FeedResultPreview({ item, ...opening }: ResultPreviewProps<HitOfType<'community' | 'topic' | 'channel'>>) {
  const { title, description = '', contentCount = 0, createdAt } = item
  const people = usePeopleIn(item)
  return (
    <Pane
      item={item}
      {...opening}
      title={title}
      caption={postHelper.htmlToExcerpt(description)}
      captionHighlight={findHighlight(item, 'description')}
    >
      <ResultPreviewField label={t('COMMON.RESOURCES.PEOPLE', 'People')}>{people}</ResultPreviewField>
      <ResultPreviewField label={t('COMMON.RESOURCES.POSTS', 'Posts')}>{String(contentCount)}</ResultPreviewField>
      <CreatedField createdAt={createdAt} />
    </Pane>
  )
}

function ChannelGroupResultPreview({ item, ...opening }: ResultPreviewProps<HitOfType<'channelGroup'>>) {
  const { id, name, caption, createdAt, updatedAt, childCount } = item
  const { data: publishers = [] } = useChannelGroupPublishers(id)
  return (
    <Pane item={item} {...opening} title={name} caption={caption} captionHighlight={findHighlight(item, 'caption')}>
      <ResultPreviewListField
        label={t('EMPLOYEEAPP.CHANNELS.LABELS.PUBLISHERS', 'Publishers')}
        items={publishers.map((user) => ({ name: user.name, onClick: () => goToPerson(user.id, opening.onClose) }))}
      />
      <CreatedField createdAt={createdAt} />
      <ResultPreviewField label={t('EMPLOYEEAPP.SEARCH.LABELS.CHANGED', 'Last changed')}>
        {updatedAt && timeago(updatedAt)}
      </ResultPreviewField>
      <ResultPreviewField label={t('COMMON.RESOURCES.CHANNELS', 'Channels')}>
        {String(childCount ?? 0)}
      </ResultPreviewField>
    </Pane>
  )
}

function ReservationResultPreview({ item, ...opening }: ResultPreviewProps<HitOfType<'reservation'>>) {
  const { name, notes, startAt, endAt, isAllDay, resources } = item
  const places = resources.flatMap(({ id, name: place, type = '', networkId = '' }) =>
    place ? { name: place, onClick: () => globalSearchHelper.goToPlace(id, type, networkId) } : [],
  )
  return (
    <Pane item={item} {...opening} title={name} caption={notes}>
      <ResultPreviewField label={t('COMMON.LABELS.DATE', 'Date')}>
        {startAt && datetime(startAt, 'MMM D, YYYY')}
      </ResultPreviewField>
      <ResultPreviewField label={t('COMMON.LABELS.TIME', 'Time')}>
        {isAllDay ? t('COMMON.LABELS.ALL_DAY', 'All day') : startAt && daterange(startAt, endAt ?? startAt, 'LT')}
      </ResultPreviewField>
      <ResultPreviewListField label={t('COMMON.RESOURCES.PLACE', 'Place')} items={places} />
    </Pane>
  )
}

function VisitorResultPreview({ item, ...opening }: ResultPreviewProps<HitOfType<'visitor'>>) {
  const { name, startAt, visitorStatus, visitorType = '', visitorPurpose = '' } = item
  return (
    <Pane item={item} {...opening} title={name}>
      <ResultPreviewField label={t('EMPLOYEEAPP.SEARCH.LABELS.COMES', 'Comes')}>
        {startAt && datetime(startAt, 'MMM D, LT')}
      </ResultPreviewField>
      <ResultPreviewField label={t('EMPLOYEEAPP.VISITORS.LABELS.VISITOR_STATUS', 'Status')}>
        {visitorStatus && translateVisitorStatus(visitorStatus).label}
      </ResultPreviewField>
      <ResultPreviewField label={t('EMPLOYEEAPP.VISITORS.LABELS.VISITOR_TYPE', 'Visitor type')}>
        {eaVisitorsTypesHelper.getLabelForVisitorType(visitorType)}
      </ResultPreviewField>
      <ResultPreviewField label={t('EMPLOYEEAPP.VISITORS.LABELS.VISITOR_PURPOSE', 'Comes for')}>
        {eaVisitorsTypesHelper.getLabelForVisitorPurpose(visitorPurpose)}
      </ResultPreviewField>
    </Pane>
  )
}

function AppResultPreview({ item, ...opening }: ResultPreviewProps<HitOfType<'app'>>) {
  const { name, description, url, category } = item
  const items = category?.name ? [{ name: category.name, href: globalSearchHelper.getCategoryHref(category.id) }] : []
  return (
    <Pane item={item} {...opening} title={name} caption={description}>
      <ResultPreviewField label={t('COMMON.LABELS.URL', 'Address')}>{url}</ResultPreviewField>
      <ResultPreviewListField label={t('EMPLOYEEAPP.APPS.LABELS.CATEGORY', 'Category')} items={items} />
    </Pane>
  )
}

function AttachmentResultPreview({ item, ...opening }: ResultPreviewProps<HitOfType<'attachment'>>) {
  const { name, postId, postName, postType, createdAt, contentSize } = item
  const hrefs: Partial<Record<string, (id: string) => string | null>> = {
    Story: globalSearchHelper.getStoryHref,
    Event: globalSearchHelper.getEventHref,
    Page: globalSearchHelper.getPageHref,
  }
  const getHref = hrefs[postType ?? ''] ?? globalSearchHelper.getPostHref
  return (
    <Pane item={item} {...opening} title={name}>
      <ResultPreviewListField
        label={t('COMMON.RESOURCES.POST', 'Post')}
        items={postName ? [{ name: postName, href: postId && getHref(postId) }] : []}
      />
      <ResultPreviewField label={t('COMMON.LABELS.ADDED', 'Added')}>
        {createdAt && datetime(createdAt, 'MMM D, LT')}
      </ResultPreviewField>
      <SizeField size={contentSize} />
      <ResultPreviewField label={t('COMMON.LABELS.EXTENSION', 'Kind of file')}>{getFileExt(name)}</ResultPreviewField>
    </Pane>
  )
}

function FederatedDocumentResultPreview({
  item,
  ...opening
}: ResultPreviewProps<HitOfType<'orvanti.federated.sharepoint'>>) {
  const { title, summary, author, createdAt, contentSize, location } = item
  return (
    <Pane item={item} {...opening} title={title} caption={summary} captionHighlight={findHighlight(item, 'summary')}>
      <ResultPreviewField label={t('COMMON.LABELS.AUTHOR', 'Author')}>{author.name}</ResultPreviewField>
      <ResultPreviewListField
        label={t('EMPLOYEEAPP.SEARCH.LABELS.IN_FOLDER', 'In')}
        items={location.name ? [{ name: location.name, href: location.url }] : []}
      />
      <CreatedField createdAt={createdAt} />
      <SizeField size={contentSize} />
    </Pane>
  )
}

function PlaceResultPreview({ item, ...opening }: ResultPreviewProps<HitOfType<'place'>>) {
  const { id, name, description, networkName, capacity, placeType, placeSubType } = item
  const { data: availability } = usePlaceAvailability(id)
  return (
    <Pane item={item} {...opening} title={name} caption={description}>
      <ResultPreviewField label={t('COMMON.LABELS.LOCATION', 'Location')}>{networkName}</ResultPreviewField>
      <ResultPreviewField label={t('COMMON.LABELS.STATUS', 'Status')}>{availability?.statusLabel}</ResultPreviewField>
      <ResultPreviewField label={t('EMPLOYEEAPP.SEARCH.LABELS.SEATS', 'Seats')}>
        {capacity === undefined ? undefined : String(capacity)}
      </ResultPreviewField>
      <ResultPreviewField label={t('EMPLOYEEAPP.SEARCH.LABELS.KIND_OF_PLACE', 'Kind of place')}>
        {translateMapsPoi(placeSubType) ?? translateMapsPoi(placeType)}
      </ResultPreviewField>
    </Pane>
  )
}

const CreatedField = ({ createdAt }: { createdAt?: Date }) => (
  <ResultPreviewField label={t('EMPLOYEEAPP.SEARCH.LABELS.CREATED', 'Created')}>
    {createdAt && datetime(createdAt, 'MMM D, YYYY')}
  </ResultPreviewField>
)

const SizeField = ({ size }: { size?: number }) => (
  <ResultPreviewField label={t('COMMON.LABELS.SIZE', 'Size')}>
    {size === undefined ? undefined : formatBytes(size)}
  </ResultPreviewField>
)

function goToPerson(id: string, onClose: Opening['onClose']): void {
  void userProfileHelper.goToUserProfile(id)
  onClose?.()
}

export const resultPreviewByType: {
  [Type in SearchHit['type']]: ComponentType<ResultPreviewProps<HitOfType<Type>>>
} = {
  app: AppResultPreview,
  attachment: AttachmentResultPreview,
  channel: FeedResultPreview,
  topic: FeedResultPreview,
  community: FeedResultPreview,
  channelGroup: ChannelGroupResultPreview,
  page: WrittenPane,
  story: WrittenPane,
  event: EventResultPreview,
  post: WrittenPane,
  praise: PraiseResultPreview,
  poll: PollResultPreview,
  question: QuestionResultPreview,
  place: PlaceResultPreview,
  user: PersonResultPreview,
  reservation: ReservationResultPreview,
  visitor: VisitorResultPreview,
  'orvanti.federated.sharepoint': FederatedDocumentResultPreview,
}
