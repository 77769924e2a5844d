import { RAZEnums, type ContentType } from '~/platform/enums/raz-enums'
import { getFileExt } from '~/platform/texts/addresses'
import { knownContentTypes } from './content-types'
import { eaFileTypeIcon, translateContentType } from './labels'

const types = RAZEnums.ContentType
const safeCharacter = '_'

/** Every extension that people can upload, with its dot. */
export const getSupportedFileExtensions = (): string[] =>
  Object.values(knownContentTypes).flatMap((extensions) => Object.keys(extensions).map((extension) => `.${extension}`))

/** The content type behind a word, such as "web page", in any case. */
export const getContentType = (word?: string | null): ContentType =>
  Object.values(types)[translateContentType(word).intValue] ?? types.Undefined

export const getContentTypeByFilename = (name: string): ContentType =>
  getContentType(findTypeWord(getContentExtension(name).toLowerCase()))

/** What follows the last dot of a file's name, or of the file that an address names. Empty when there is none. */
export function getContentExtension(nameOrAddress: string | null | undefined): string {
  if (!nameOrAddress?.includes('/')) return getFileExt(nameOrAddress ?? '') ?? ''
  const path = nameOrAddress.replace(/^([a-z][a-z\d+.-]*:)?\/\/[^/?#]*/i, '').split(/[?#]/)[0]
  return getFileExt(path?.split('/').at(-1) ?? '') ?? ''
}

/** A name that is nothing but an extension stays whole. */
export const getFilenameWithoutExt = (name: string): string => name.replace(/(?<=.)\.[^.]*$/s, '')

/** The types that these extensions lead to, as words, each once. Extensions are compared as they are written. */
export function convertFileExtensionsToContentTypes(extensions: readonly string[]): string[] {
  const words = extensions.flatMap((extension) => findTypeWord(extension.replace(/^\./, '')) ?? [])
  return [...new Set(words.map((word) => translateContentType(word).stringValue))]
}

/** A name under which every system can save a file. */
export const getSafeFilename = (name?: string | null): string =>
  name ? name.replaceAll(/[\\/:*?"<>|]/g, safeCharacter).replace(/^\./, safeCharacter) : safeCharacter

/** Takes the small type word of a content. */
export const isContentAudioSupported = (word: string): boolean => ['video', 'audio'].includes(word)

/** The address of the type's icon, in the page's folder. */
export const getMediaIconByType = (type: ContentType): string | null => icons[type] ?? null

export const getMediaIconByFilename = (name: string): string =>
  getMediaIconByType(getContentTypeByFilename(name)) ?? eaFileTypeIcon(null)

/** Whether browsers can take a picture from such a video. */
export function canGenerateThumbnail(name: string): boolean {
  const extension = getContentExtension(name).toLowerCase()
  return knownContentTypes[findTypeWord(extension) ?? '']?.[extension] ?? false
}

const findTypeWord = (extension: string): string | undefined =>
  Object.keys(knownContentTypes).find((word) => Object.hasOwn(knownContentTypes[word] ?? {}, extension))

const icons: Partial<Record<ContentType, string>> = {
  [types.Video]: 'images/file-type/file-video.svg',
  [types.Image]: 'images/file-type/file-image.svg',
  [types.Audio]: 'images/file-type/file-audio.svg',
  [types.Flash]: 'images/content-type/flash.svg',
  [types.Web_Page]: 'images/content-type/html.svg',
  [types.PDF]: 'images/file-type/file-pdf.svg',
  [types.PowerPoint]: 'images/file-type/file-powerpoint.svg',
  [types.Document]: 'images/file-type/file-word.svg',
  [types.Spreadsheet]: 'images/file-type/file-excel.svg',
  [types.Dynamic_Media]: 'images/content-type/dynamic-media.svg',
  [types.External_Content]: 'images/content-type/external-feeds.svg',
  [types.HTML_Text]: 'images/file-type/file-text.svg',
  [types.Zip]: 'images/file-type/file-zip.svg',
  [types.Script]: 'images/content-type/script.svg',
}
