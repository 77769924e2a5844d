import type { ReservationEvent } from '~/data/reservations/bookings/reservation'
import { isPlacePhoto } from '~/data/reservations/places/place-photo'
import type { Resource } from '~/data/reservations/places/resource'
import type { LightboxImage } from '~/kit/media/lightbox'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { imagePreview } from '~/platform/requests/media-addresses'

const { High, Medium } = RAZEnums.ImageProfile

/** All photos of what is booked, in the order of the places. */
export const findPhotos = ({ resources }: ReservationEvent): LightboxImage[] =>
  resources.flatMap(({ resource }) => photosOf(resource))

/** Only of places that were read with "includesourceobject". */
export function photosOf(place: PhotographedPlace | undefined): LightboxImage[] {
  const { mediaAssets, updatedAt } = place?.sourceObject ?? {}
  const photos = (mediaAssets ?? []).filter(isPlacePhoto)
  return photos.flatMap(({ contentId }) => {
    const url = imagePreview(contentId, High, updatedAt)
    return url ? [{ url, previewUrl: imagePreview(contentId, Medium, updatedAt), caption: place?.name }] : []
  })
}

type PhotographedPlace = Partial<Pick<Resource, 'name' | 'sourceObject'>>
