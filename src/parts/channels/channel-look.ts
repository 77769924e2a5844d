import { ListVideo, MonitorPlay, Radio } from 'lucide-react'
import type { Channel } from '~/data/channels/channel'
import { readChannelType } from '~/data/channels/labels'
import type { IconShape } from '~/kit/icons/icon'
import { cssColorOf } from '~/kit/styles/color'
import { RAZEnums } from '~/platform/enums/raz-enums'

const { Live, Playlist, Sign } = RAZEnums.ChannelType

/** What stands for a channel without a picture: the sign of its type, in its own colour or that of its type. */
export function lookOf({ type, iconColor }: Pick<Channel, 'type' | 'iconColor'>): { icon?: IconShape; tint: string } {
  const { icon, tint } = looks[readChannelType(type)] ?? { tint: playlistBlue }
  return { icon, tint: iconColor ? cssColorOf(iconColor) : tint }
}

const playlistBlue = '#1d7be3'
const looks: Readonly<Record<string, { icon: IconShape; tint: string }>> = {
  [Playlist]: { icon: ListVideo, tint: playlistBlue },
  [Live]: { icon: Radio, tint: '#ea777d' },
  [Sign]: { icon: MonitorPlay, tint: '#50d6b7' },
}
