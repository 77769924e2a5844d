import { deviceIcon } from '~/data/devices/labels'
import type { IconShape } from '~/kit/icons/icon'
import { Avatar } from '~/kit/media/avatar'
import { type StandIn, Thumbnail } from '~/kit/media/thumbnail'

/** What a record's icon is drawn from, as lists and profiles put it together. */
export interface IconRecord {
  /** Whose initials stand there while there is no picture. */
  name?: string
  thumbnail?: string | null
  thumbnailURL?: string | null
  /** In place of a picture. */
  icon?: IconShape
  /** Any colour, for the `icon`. */
  iconColor?: string
  /** Of a device: its platform, or "devicegroup". */
  type?: string
}

export type RecordKind =
  | 'user'
  | 'user-group'
  | 'audience'
  | 'network'
  | 'device'
  | 'channel'
  | 'channel-group'
  | 'content'

interface Props {
  kind: RecordKind
  icon?: IconRecord | null
  size?: keyof typeof sizes
}

/** The picture of any record, or the sign of its kind: <RecordIcon kind="user" icon={row.icon} /> */
export function RecordIcon({ kind, icon, size = 'xs' }: Props) {
  const pixels = sizes[size]
  const picture = icon?.thumbnail ?? icon?.thumbnailURL
  if (icon?.icon) return <Thumbnail imageSrc={picture} iconPath={icon.icon} iconColor={icon.iconColor} size={pixels} />
  if (kind === 'user') return <Avatar url={picture} text={icon?.name} size={pixels} isDecorative />
  const platform = kind === 'device' && icon?.type
  return <Thumbnail imageSrc={picture ?? (platform ? pictureOf(platform) : null)} kind={standIns[kind]} size={pixels} />
}

const sizes = { xxs: 28, xs: 40, sm: 56, md: 72 } as const

const standIns: Readonly<Record<RecordKind, StandIn>> = {
  user: 'user',
  'user-group': 'user-group',
  audience: 'community',
  network: 'building',
  device: 'display',
  channel: 'channel',
  'channel-group': 'channel-group',
  content: 'image',
}

const pictureOf = (platform: string) => deviceIcon(platform === 'devicegroup' ? 'device group' : platform, true)
