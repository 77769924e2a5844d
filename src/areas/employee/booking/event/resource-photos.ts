import type { ReservationEvent } from '~/data/reservations/reservation'
import type { LightboxImage } from '~/kit/media/lightbox'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { imagePreview } from '~/platform/requests/media-addresses'

const { High, Medium } = RAZEnums.ImageProfile

/** All photos of what is booked, in the order of the places. */
export function findPhotos({ resources }: ReservationEvent): LightboxImage[] {
  return resources.flatMap(({ resource }) => {
    const { mediaAssets, updatedAt } = resource?.sourceObject ?? {}
    const photos = (mediaAssets ?? []).filter(({ key }) => key === 'roomPhoto' || key === 'buildingPhoto')
    return photos.flatMap(({ contentId }) => {
      const url = imagePreview(contentId, High, updatedAt)
      return url ? [{ url, previewUrl: imagePreview(contentId, Medium, updatedAt), caption: resource?.name }] : []
    })
  })
}
