import { feedIconHelper } from '~/data/feeds/feed-icon-helper'
import { isEmpty } from '~/platform/guids'

/** A picture that a channel or a group can have. */
export interface OfferedIcon {
  /** Of an uploaded picture: its record. */
  id?: string
  /** Missing for no picture. */
  thumbnail?: string
  isUploaded?: boolean
  /** What it shows, where its file doesn’t say so. */
  name?: string
}

/** The signs of channels. They lie beside the console's page. */
export const getChannelIcons = (): OfferedIcon[] => [
  {},
  ...feedIconHelper.getChannelDualToneIcons().map(({ thumbnail }) => ({ thumbnail: `console/${thumbnail}` })),
]

/** The banners of groups. */
export const getChannelGroupIcons = (): OfferedIcon[] => [
  {},
  ...Array.from({ length: 20 }, (_, index) => ({
    thumbnail: `console/images/raz-stock-banner-images/RAZ-Banner-${index + 1}.png`,
  })),
]

/** The server answers the id, "_" and the file's name, in quotes. Undefined when it has kept nothing. */
export function readUploadedId(answer = ''): string | undefined {
  const id = answer.replaceAll('"', '').split('_')[0]
  return isEmpty(id) ? undefined : id
}
