import { imagePreview } from '~/platform/requests/media-addresses'
import type { ServerResource } from './resource'

type Place = Pick<ServerResource, 'sourceObject'>

export const isPlacePhoto = ({ key }: { key: string }): boolean => key === 'roomPhoto' || key === 'buildingPhoto'

/** Of several, the last one counts. */
export const findPlacePhoto = <Asset extends { key: string }>(assets: readonly Asset[] | null | undefined) =>
  assets?.findLast(isPlacePhoto)

/** The address of a place's photo, which only places that were read with "includesourceobject" know. */
export function getPlacePhoto(
  place: Place | undefined,
  profile: Parameters<typeof imagePreview>[1],
): string | undefined {
  const { mediaAssets, updatedAt } = place?.sourceObject ?? {}
  return imagePreview(findPlacePhoto(mediaAssets)?.contentId, profile, updatedAt)
}
