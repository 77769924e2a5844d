import type { Content } from '~/data/library/content'
import { contentHelper } from '~/data/library/content-helper'
import { translateContentType } from '~/data/library/labels'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { generateGuid, isGuid } from '~/platform/guids'
import { getContentPreviewUrl } from '~/platform/requests/media-addresses'
import { getFileName } from '~/platform/router/query-values'
import type { UploadedFile } from './uploaded-file'

/** A file that people have chosen for something, wherever they had it from. Cards and pages store it like this. */
export interface MediaFile {
  /** Of the upload or of the content. */
  id: string
  /** As the file was called when it came. */
  originalName?: string
  name?: string
  file?: string
  /** Where it comes from. A picture that was made here counts as one of the library. */
  source?: 'upload' | 'library'
  /** A number for what was uploaded, a word such as "image" for what comes from the library. */
  type?: string | number
  /** A small picture of it, as a data address. */
  thumbnailUrl?: string
  /** Where the file lies. */
  path?: string
  /** Where it can be had just now, for hosts whose `path` isn't an address. */
  contentUrl?: string
}

/** The longest side of a thumbnail, which is stored with the rest. */
const thumbnailSize = 240

/** Of a file that lies in a workspace now. */
export async function mediaOfUpload({ id, file }: Pick<UploadedFile, 'id' | 'file'>, path: string): Promise<MediaFile> {
  const { name } = file
  const type = translateContentType(contentHelper.getContentTypeByFilename(name)).intValue
  const media: MediaFile = { id, originalName: name, file: name, source: 'upload', type, path }
  if (!isPictured(type)) return media
  const { url } = await contentHelper.getFilePreview(file, { maxRes: thumbnailSize })
  // Of a film that browsers can't play there is only the icon of its type.
  return url.startsWith('data:') ? { ...media, thumbnailUrl: await shrink(url) } : media
}

/** What can't be shown as it is, such as a document or a card, gives its picture. */
export async function mediaOfContent(content: Content): Promise<MediaFile> {
  const { id, name, type, baseFile, contentUrl, updatedAt, thumbnailUrl = getContentPreviewUrl(id) } = content
  const isShown = isPictured(type)
  const path = isShown && contentUrl ? contentUrl : getContentPreviewUrl(id, 'High', updatedAt)
  return {
    id,
    originalName: baseFile,
    name,
    file: baseFile,
    source: 'library',
    type: translateContentType(type).stringValue,
    thumbnailUrl: isShown && thumbnailUrl ? await shrink(thumbnailUrl) : thumbnailUrl,
    path: path && whole(path),
  }
}

/** Of a picture that a machine has made. Nothing for what is no address. `number` tells several apart that are called alike. */
export async function mediaOfPicture(address: string, number: number): Promise<MediaFile | undefined> {
  const parts = address.split('/')
  if (parts.length < 3) return undefined
  const file = getFileName(address).replace('0.', `${number}.`)
  return {
    id: parts.find((part) => isGuid(part)) ?? generateGuid(),
    originalName: file,
    name: file,
    file,
    source: 'library',
    type: 'image',
    thumbnailUrl: await shrink(address),
    path: whole(address),
  }
}

const isPictured = (type: string | number) => ['image', 'video'].includes(translateContentType(type).stringValue)

/** Encoded, but never twice. */
const whole = (address: string) => new URL(address, window.location.href).href

/** What can't be read here, since it lies elsewhere, stays as it is. */
const shrink = (address: string): Promise<string> =>
  contentHelper.resizeImage(address, { maxSize: thumbnailSize }).then(
    ({ img }) => img,
    () => address,
  )

/** What people know the file as. One that came with a card has only its path. */
export const nameOfMedia = ({ name, file, originalName, type, path = '' }: MediaFile): string =>
  (translateContentType(type).stringValue === 'card' ? name : (file ?? originalName ?? name)) || getFileName(path)

/** A small picture of it, or else the sign of its type. */
export function pictureOfMedia(media: MediaFile): string {
  const name = media.file ?? nameOfMedia(media)
  const isPicture = contentHelper.getContentTypeByFilename(name) === RAZEnums.ContentType.Image
  return media.thumbnailUrl || (isPicture && media.contentUrl) || contentHelper.getMediaIconByFilename(name)
}
