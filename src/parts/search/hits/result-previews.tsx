import type { ComponentType } from 'react'
import { globalSearchHelper } from '~/data/links/global-search-helper'
import { translateMapsPoi } from '~/data/maps/place-kinds'
import { postHelper } from '~/data/posts/post-helper'
import { findHighlight } from '~/data/search/highlights'
import type { SearchHit } from '~/data/search/global-search-mapper'
import { eaVisitorsTypesHelper } from '~/data/visitors/ea-visitors-types-helper'
import { translateVisitorStatus } from '~/data/visitors/labels'
import { useProfileHref } from '~/parts/users/use-profile-href'
import { openTab } from '~/platform/browser/windows'
import { getFileExt } from '~/platform/texts/addresses'
import { formatBytes } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { daterange, datetime, timeago } from '~/platform/time/format'
import { HighlightedText } from './highlighted-text'
import { useChannelGroupPublishers, usePeopleIn, usePlaceAvailability } from './hit-queries'
import { ResultPreviewField, ResultPreviewListField } from './preview-parts'
import type { HitOfType } from './result-rows'
import { goToPerson, PreviewPane, type ResultPreviewProps } from './preview-pane'
import {
  EventResultPreview,
  PollResultPreview,
  PraiseResultPreview,
  QuestionResultPreview,
  WrittenPane,
} from './written-previews'

/** What there is to know about a hit, and what people can do with it at once. */
export function HitPreview({ item, ...opening }: ResultPreviewProps) {
  // The type says which hit it is, which no check of the types could follow.
  const ResultPreview = resultPreviewByType[item.type] as ComponentType<ResultPreviewProps>
  return <ResultPreview item={item} {...opening} />
}

function PersonResultPreview({ item, ...opening }: ResultPreviewProps<HitOfType<'user'>>) {
  const { displayName, name, username, biography, lastLoginAt, email, jobTitle, homeNetworkName } = item
  const href = globalSearchHelper.getShareLink(useProfileHref(item.id)) || undefined
  return (
    <PreviewPane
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
    </PreviewPane>
  )
}

function FeedResultPreview({ item, ...opening }: ResultPreviewProps<HitOfType<'community' | 'topic' | 'channel'>>) {
  const { title, description = '', contentCount = 0, createdAt } = item
  const people = usePeopleIn(item)
  return (
    <PreviewPane
      item={item}
      {...opening}
      title={title}
      caption={postHelper.htmlToExcerpt(description)}
      captionHighlight={findHighlight(item, 'description')}
    >
      <ResultPreviewField label={t('COMMON.RESOURCES.PEOPLE', 'People')}>{people}</ResultPreviewField>
      <ResultPreviewField label={t('COMMON.RESOURCES.POSTS', 'Posts')}>{String(contentCount)}</ResultPreviewField>
      <CreatedField createdAt={createdAt} />
    </PreviewPane>
  )
}

function ChannelGroupResultPreview({ item, ...opening }: ResultPreviewProps<HitOfType<'channelGroup'>>) {
  const { id, name, caption, createdAt, updatedAt, childCount } = item
  const { data: publishers = [] } = useChannelGroupPublishers(id)
  return (
    <PreviewPane
      item={item}
      {...opening}
      title={name}
      caption={caption}
      captionHighlight={findHighlight(item, 'caption')}
    >
      <ResultPreviewListField
        label={t('EMPLOYEEAPP.CHANNELS.LABELS.PUBLISHERS', 'Publishers')}
        items={publishers.flatMap(({ id: userId, name: fullName, userName }) => {
          const shownName = fullName || userName
          return shownName ? { name: shownName, onClick: () => goToPerson(userId, opening.onClose) } : []
        })}
      />
      <CreatedField createdAt={createdAt} />
      <ResultPreviewField label={t('EMPLOYEEAPP.SEARCH.LABELS.CHANGED', 'Last changed')}>
        {updatedAt && timeago(updatedAt)}
      </ResultPreviewField>
      <ResultPreviewField label={t('COMMON.RESOURCES.CHANNELS', 'Channels')}>
        {String(childCount ?? 0)}
      </ResultPreviewField>
    </PreviewPane>
  )
}

function ReservationResultPreview({ item, ...opening }: ResultPreviewProps<HitOfType<'reservation'>>) {
  const { name, notes, startAt, endAt, isAllDay, resources } = item
  const places = resources.flatMap(({ id, name: place, type = '', networkId = '' }) =>
    place ? { name: place, onClick: () => globalSearchHelper.goToPlace(id, type, networkId) } : [],
  )
  return (
    <PreviewPane item={item} {...opening} title={name} caption={notes}>
      <ResultPreviewField label={t('COMMON.LABELS.DATE', 'Date')}>
        {startAt && datetime(startAt, 'MMM D, YYYY')}
      </ResultPreviewField>
      <ResultPreviewField label={t('COMMON.LABELS.TIME', 'Time')}>
        {isAllDay ? t('COMMON.LABELS.ALL_DAY', 'All day') : startAt && daterange(startAt, endAt ?? startAt, 'LT')}
      </ResultPreviewField>
      <ResultPreviewListField label={t('COMMON.RESOURCES.PLACE', 'Place')} items={places} />
    </PreviewPane>
  )
}

function VisitorResultPreview({ item, ...opening }: ResultPreviewProps<HitOfType<'visitor'>>) {
  const { name, startAt, visitorStatus, visitorType = '', visitorPurpose = '' } = item
  return (
    <PreviewPane item={item} {...opening} title={name}>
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
    </PreviewPane>
  )
}

function AppResultPreview({ item, ...opening }: ResultPreviewProps<HitOfType<'app'>>) {
  const { name, description, url, category } = item
  const items = category?.name ? [{ name: category.name, href: globalSearchHelper.getCategoryHref(category.id) }] : []
  return (
    <PreviewPane item={item} {...opening} title={name} caption={description}>
      <ResultPreviewField label={t('COMMON.LABELS.URL', 'Address')}>{url}</ResultPreviewField>
      <ResultPreviewListField label={t('EMPLOYEEAPP.APPS.LABELS.CATEGORY', 'Category')} items={items} />
    </PreviewPane>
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
    <PreviewPane item={item} {...opening} title={name}>
      <ResultPreviewListField
        label={t('COMMON.RESOURCES.POST', 'Post')}
        items={postName ? [{ name: postName, href: postId && getHref(postId) }] : []}
      />
      <ResultPreviewField label={t('COMMON.LABELS.ADDED', 'Added')}>
        {createdAt && datetime(createdAt, 'MMM D, LT')}
      </ResultPreviewField>
      <SizeField size={contentSize} />
      <ResultPreviewField label={t('COMMON.LABELS.EXTENSION', 'Kind of file')}>{getFileExt(name)}</ResultPreviewField>
    </PreviewPane>
  )
}

function FederatedDocumentResultPreview({
  item,
  ...opening
}: ResultPreviewProps<HitOfType<'orvanti.federated.sharepoint'>>) {
  const { title, summary, author, createdAt, contentSize, location } = item
  const { name: folder, url } = location
  return (
    <PreviewPane
      item={item}
      {...opening}
      title={title}
      caption={summary}
      captionHighlight={findHighlight(item, 'summary')}
    >
      <ResultPreviewField label={t('COMMON.LABELS.AUTHOR', 'Author')}>{author.name}</ResultPreviewField>
      <ResultPreviewListField
        label={t('EMPLOYEEAPP.SEARCH.LABELS.IN_FOLDER', 'In')}
        items={folder ? [{ name: folder, onClick: url ? () => openTab(url) : undefined }] : []}
      />
      <CreatedField createdAt={createdAt} />
      <SizeField size={contentSize} />
    </PreviewPane>
  )
}

function PlaceResultPreview({ item, ...opening }: ResultPreviewProps<HitOfType<'place'>>) {
  const { id, name, description, networkName, capacity, placeType, placeSubType } = item
  const { data: availability } = usePlaceAvailability(id)
  return (
    <PreviewPane item={item} {...opening} title={name} caption={description}>
      <ResultPreviewField label={t('COMMON.LABELS.LOCATION', 'Location')}>{networkName}</ResultPreviewField>
      <ResultPreviewField label={t('COMMON.LABELS.STATUS', 'Status')}>{availability?.statusLabel}</ResultPreviewField>
      <ResultPreviewField label={t('EMPLOYEEAPP.SEARCH.LABELS.SEATS', 'Seats')}>
        {capacity === undefined ? undefined : String(capacity)}
      </ResultPreviewField>
      <ResultPreviewField label={t('EMPLOYEEAPP.SEARCH.LABELS.KIND_OF_PLACE', 'Kind of place')}>
        {translateMapsPoi(placeSubType) ?? translateMapsPoi(placeType)}
      </ResultPreviewField>
    </PreviewPane>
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
