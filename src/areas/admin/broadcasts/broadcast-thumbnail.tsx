import type { BroadcastListItem } from '~/data/broadcasts/broadcast-list-item'
import { type StandIn, Thumbnail } from '~/kit/media/thumbnail'
import { BroadcastEnums } from '~/platform/enums/broadcast-enums'

interface Props {
  /** Any record of a broadcast or of a run. */
  model: Pick<BroadcastListItem, 'thumbnailUrl'> & { content?: BroadcastListItem['content'] | null }
  /** How good the picture has to be: "low", "medium" or "high". */
  imageProfile?: string
  size?: number
}

/** The picture of a broadcast: of its first file, or of its channel. A text has a sign. */
export function BroadcastThumbnail({ model: { thumbnailUrl, content }, imageProfile = 'low', size = 48 }: Props) {
  const picture = thumbnailUrl?.replace('profileName=image-high', `profileName=image-${imageProfile}`)
  const kind = kindOf(content ?? {})
  return <Thumbnail imageSrc={kind === 'broadcast' ? undefined : picture} kind={kind} size={size} />
}

const { Channel, Media } = BroadcastEnums.ContentType

function kindOf({ contentType, media }: BroadcastListItem['content']): StandIn {
  if (contentType === Channel) return 'channel'
  if (contentType !== Media || !media?.length) return 'broadcast'
  return media[0]?.contentType?.toLowerCase() === 'video' ? 'video' : 'image'
}
