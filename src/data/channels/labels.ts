import { RAZEnums } from '~/platform/enums/raz-enums'

const { ChannelType } = RAZEnums

type TypeInRecord = string | number | null | undefined

/**
 * The type's word in addresses, once it is in small letters: "channels.edit.sign". Older links say `raz.channel` for
 * `channels`, `raz.channelgroup` for its groups, and `content.library` for `clm`.
 */
export const translateChannelType = (type: TypeInRecord): string => read(type, 'Sign')

/** What people call it. */
export const translateChannelTypeLabel = (type: TypeInRecord): string => read(type, 'Advanced')

function read(type: TypeInRecord, wordForSigns: string): string {
  const name = readChannelType(type)
  return name === ChannelType.Sign ? wordForSigns : name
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
