import { RAZEnums, type ImageProfile } from '~/platform/enums/raz-enums'
import { address, withQuery, type Address } from './address'
import { configurationService } from './configuration-service'

const emptyIds = new Set(['', '00000000-0000-0000-0000-000000000000', '11111111-1111-1111-1111-111111111111'])

/** A picture of any record that has one, drawn by the instance at the profile's size. Nothing for an empty id. */
export function imagePreview(
  mediaId: string | number | null | undefined,
  profileName: ImageProfile = 'image-mid',
  changedAt?: string | number | Date | null,
): Address | undefined {
  if (mediaId === null || mediaId === undefined || emptyIds.has(String(mediaId))) return undefined
  const picture = address`${configurationService.getInstanceBaseUrl()}/app/imagepreview.axd?mid=${mediaId}&profileName=${profileName}`
  // The change time makes browsers ask again for a picture that was replaced.
  const changed = changedAt ? new Date(changedAt).getTime() : Number.NaN
  return Number.isNaN(changed) ? picture : withQuery(picture, `time=${changed}`)
}

/** A content's own file. */
export const contentUrl = (id: string | number, contentId: string | number, fileName: string): Address =>
  address`${configurationService.getInstanceBaseUrl()}/contents/${id}/${contentId}/${fileName}`

/** A content's file as the server saves it for people. Whoever asks without our headers needs the token: never log it. */
export function contentDownloadUrl(contentId: string | number, token?: string): Address {
  const file = address`${configurationService.getInstanceBaseUrl()}/app/download.aspx?id=${contentId}`
  return token ? withQuery(file, `t=${encodeURIComponent(token)}`) : file
}

export const userAvatarUrl = (userId: string | undefined, changedAt?: string | number | Date | null) =>
  imagePreview(userId, 'image-thumb', changedAt)

export const getContentPreviewUrl = (
  contentId: string | number,
  quality: 'Low' | 'Medium' | 'High' = 'Medium',
  addedAt?: string | number | Date | null,
) => imagePreview(contentId, RAZEnums.ImageProfile[quality], addedAt)

export const getContentUrl = (contentId: string | number): Address =>
  address`${configurationService.getInstanceBaseUrl()}/contents/${contentId}`

export const getUserProfileImage = (userId: string | undefined) => userAvatarUrl(userId)
