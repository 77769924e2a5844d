import { useMention } from '~/parts/posts/cache/mentions'
import type { MentionedRecord } from '~/data/mentions/mentioned-record'
import { MicroProfilePopover } from '~/parts/users/micro-profile-popover'
import { useProfileCard } from '~/parts/users/micro-profile'
import type { TextMention } from '~/platform/texts/rich-text'
import { MentionEventCard, MentionPageCard } from './article-cards'
import { MentionResourceCard } from './place-card'
import { getResourceHref } from './resource-href'
import { MentionSpaceCard } from './space-card'
import { MentionUnavailable } from './unavailable'

interface Props {
  mention: TextMention
  onClose(): void
}

export default function MentionCard({ mention, onClose }: Props) {
  const { data: record } = useMention(mention.id ?? '', true)
  if (!record) return null
  return (
    <MicroProfilePopover show onClose={onClose}>
      {/* The text around it may be read from the other side. */}
      <div dir={document.dir || 'ltr'}>
        <CardOf mention={mention} record={record} />
      </div>
    </MicroProfilePopover>
  )
}

function CardOf({ mention, record }: { mention: TextMention; record: MentionedRecord }) {
  const type = mention.resource?.type?.toLowerCase()
  const title = record.title ?? record.name
  if (record.isDeleted) return <MentionUnavailable reason="deleted" />
  if (type === 'user') return <UserCard id={record.id} />
  if (type === 'resource') return <MentionResourceCard resource={record} />
  if (!record.currentUserHasAccess) return <MentionUnavailable title={title} reason="noAccess" />

  const { spaceType = '', publishStatus } = record
  const isPublished = publishStatus === 'Published'
  const href = getResourceHref(mention, { ...record, spaceType, isPublished })
  if (type === 'feed') return <MentionSpaceCard space={record} spaceHref={href} />
  if (type === 'event') return <MentionEventCard event={record} eventHref={href} />
  if (type !== 'page' && type !== 'story') return null
  if (!isPublished) return <MentionUnavailable title={title} reason="notPublished" />
  return <MentionPageCard page={record} pageHref={href} />
}

const UserCard = ({ id }: { id: string }) => useProfileCard(id)
