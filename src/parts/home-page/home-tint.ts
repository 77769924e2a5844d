import type { HomepageWidget } from '~/data/theme/homepage'
import { tintOfPicture } from '~/kit/media/picture-tint'
import { isRecord } from '~/platform/records'
import { imagePreview } from '~/platform/requests/media-addresses'
import { userPreferencesService } from '~/platform/storage/user-preferences-service'
import type { HomeColumn } from './columns'

/**
 * The colour of the first banner with a picture of its own. Without one, the page has the organisation's. This device
 * remembers it, since looking at a picture takes a phone a while.
 */
export async function findTint(columns: HomeColumn[]): Promise<string | undefined> {
  const pictures = columns.flatMap((column) => column.widgets).flatMap(picturesIn)
  const contentId = pictures[0]?.contentId
  const address = imagePreview(contentId, 'image-small')
  if (!address) return undefined

  const known = userPreferencesService.getPreference('home.tint')
  if (isRecord(known) && known.of === contentId && typeof known.tint === 'string') return known.tint
  const tint = await tintOfPicture(address)
  if (tint) userPreferencesService.setPreference('home.tint', { of: contentId, tint })
  return tint
}

function picturesIn({ type, config }: HomepageWidget) {
  if (type === 'Banner') return config.data.mediaCollection ?? []
  return type === 'HeroBanner' ? config.data.blocks.flatMap(({ mediaCollection = [] }) => mediaCollection) : []
}
