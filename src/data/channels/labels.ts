import { RAZEnums } from '~/platform/enums/raz-enums'
import { t } from '~/platform/texts/texts'

const { ChannelType } = RAZEnums

type TypeInRecord = string | number | null | undefined

/**
 * The type's word in addresses, once it is in small letters: "channels.edit.sign". Older links say `raz.channel` for
 * `channels`, `raz.channelgroup` for its groups, and `content.library` for `clm`.
 */
export function translateChannelType(type: TypeInRecord): string {
  const name = readChannelType(type)
  return name === ChannelType.Sign ? 'Sign' : name
}

/** What people call it. */
export function translateChannelTypeLabel(type: TypeInRecord): string {
  const name = readChannelType(type)
  if (name === ChannelType.Playlist) return t('CHANNELS.LABELS.PLAYLIST', 'Playlist')
  if (name === ChannelType.Live) return t('CHANNELS.LABELS.LIVE', 'Live')
  return name === ChannelType.Sign ? t('CHANNELS.LABELS.ADVANCED', 'Advanced') : name
}

/**
 * The type as the channel directory spells it. Some records hold it as a number, some callers say just "playlist", and
 * some records have none.
 */
export function readChannelType(type: TypeInRecord): string {
  const word = String(type ?? '')
  return spellings[word.toLowerCase()] ?? word
}

const spellings: Readonly<Record<string, string>> = {
  1: ChannelType.Playlist,
  playlist: ChannelType.Playlist,
  2: ChannelType.Live,
  live: ChannelType.Live,
  3: ChannelType.Sign,
  sign: ChannelType.Sign,
  signs: ChannelType.Sign,
}
