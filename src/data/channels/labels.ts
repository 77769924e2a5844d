import { RAZEnums } from '~/platform/enums/raz-enums'

const { ChannelType } = RAZEnums

/**
 * The type's word in addresses, once it is in small letters: "channels.edit.sign". Older links say `raz.channel` for
 * `channels`, `raz.channelgroup` for its groups, and `content.library` for `clm`.
 */
export const translateChannelType = (type: string | number): string => read(type, 'Sign')

/** What people call it. */
export const translateChannelTypeLabel = (type: string | number): string => read(type, 'Advanced')

function read(type: string | number, wordForSigns: string): string {
  const name = names[type] ?? String(type)
  return name === ChannelType.Sign ? wordForSigns : name
}

/** Some records hold the type as a number. */
const names: Readonly<Record<string | number, string>> = {
  1: ChannelType.Playlist,
  2: ChannelType.Live,
  3: ChannelType.Sign,
}
