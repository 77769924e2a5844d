import { imagePreview } from '~/platform/requests/media-addresses'
import type { ServerResource } from './resource'

type Place = Pick<ServerResource, 'sourceObject'>

/** The address of a place's photo, which only places that were read with "includesourceobject" know. */
export function getPlacePhoto(
  place: Place | undefined,
  profile: Parameters<typeof imagePreview>[1],
): string | undefined {
  const { mediaAssets, updatedAt } = place?.sourceObject ?? {}
  const photo = mediaAssets?.findLast(({ key }) => key === 'roomPhoto' || key === 'buildingPhoto')
  return imagePreview(photo?.contentId, profile, updatedAt)
}
