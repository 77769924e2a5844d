/*
 * Collects the technical facts about a content as pairs of a translated label and a readable
 * value. `getCodecInfo` starts an empty record, adds file type and resolution from the content's
 * own fields, and hands the record to the reader for the content's type, which fills in more from
 * the metadata. Those readers return nothing and write into the record they are given. Metadata
 * keys are compared in lower case throughout.
 */
import { RAZEnums, type ContentType } from '~/platform/enums/raz-enums'
import { t } from '~/platform/texts/texts'
import { duration } from '~/platform/time/format'
import type { Content } from './content'
import { getContentExtension } from './file-types'
import { translateContentType } from './labels'

const { Card, Image, Video, Audio } = RAZEnums.ContentType

interface Detail {
  /** What people read before the value. */
  key: string
  value: string
}

type DetailName =
  | 'fileType'
  | 'resolution'
  | 'codec'
  | 'bitDepth'
  | 'bitrate'
  | 'fps'
  | 'duration'
  | 'template'
  | 'templateVersion'

/**
 * Each entry is optional, so a reader has to expect gaps; a missing entry means that the value
 * isn't known.
 */
export type ContentDetails = Partial<Record<DetailName, Detail>>

type Metadata = Content['metadata']
type ListedContent = Partial<Pick<Content, 'contentUrl' | 'format' | 'width' | 'height' | 'metadata'>> & {
  originalType?: ContentType
}

/** The technical side of a content, to be read by people. It holds only what is known. */
export function getCodecInfo(content: ListedContent): ContentDetails {
  const { width, height, metadata = [], originalType } = content
  const details: ContentDetails = {}
  const fileType = getContentFileType(content)
  if (fileType) details.fileType = { key: t('LIBRARY.DETAILS.FILE', 'File'), value: fileType.toUpperCase() }
  // A width or height of 0 counts as unknown, just like a missing one.
  if (width && height) {
    details.resolution = { key: t('LIBRARY.DETAILS.RESOLUTION', 'Resolution'), value: `${width} X ${height}` }
  }
  // At most one of these four applies. Without an `originalType` none does, and the metadata goes
  // unread.
  if (originalType === Card) processCardMetadata(metadata, details)
  if (originalType === Image) processImageMetadata(metadata, details)
  if (originalType === Video) processVideoMetadata(metadata, details)
  if (originalType === Audio) processAudioMetadata(metadata, details)
  // Where no codec was found, the file type's entry stands in for it, label included: a PNG
  // without codec metadata shows "PNG" in both places. With neither known, there is nothing to
  // add.
  return details.codec || !details.fileType ? details : { ...details, codec: details.fileType }
}

/**
 * A card goes by the translated word for its type, whatever its address ends in. For the rest,
 * `format` helps out only when the address has no extension.
 */
export const getContentFileType = ({ originalType, contentUrl, format }: ListedContent): string | undefined =>
  originalType === Card ? translateContentType(Card).stringValue : getContentExtension(contentUrl) || format

/**
 * Finds the template's name and version among entries that may come in any order, so both are
 * gathered first and written after the loop.
 */
export function processCardMetadata(metadata: Metadata, details: ContentDetails): void {
  let template = ''
  let version = ''
  for (const { key, value } of metadata) {
    const name = key.toLowerCase()
    // A theme's name replaces what was found before, and the base theme clears it. So "Room"
    // followed by "Base Theme" leaves no template, while the opposite order leaves "Room".
    if (name === 'content_cardtheme_name') template = value.toLowerCase() === 'base theme' ? '' : value
    // The card's own name only fills a gap; it never displaces the name of a theme.
    if (/^(content\.metadata\.)?card\.name$/.test(name)) template ||= value
    if (/^(content\.metadata\.)?card\.version$/.test(name)) version = value
  }
  if (template) details.template = { key: t('LIBRARY.DETAILS.TEMPLATE', 'Template'), value: template }
  if (version) {
    details.templateVersion = { key: t('LIBRARY.DETAILS.TEMPLATE_VERSION', 'TemplateVersion'), value: `v${version}` }
  }
}

export const processImageMetadata = (metadata: Metadata, details: ContentDetails): void =>
  takeDetails('content_image_', metadata, details)
export const processVideoMetadata = (metadata: Metadata, details: ContentDetails): void =>
  takeDetails('content_video_', metadata, details)
export const processAudioMetadata = (metadata: Metadata, details: ContentDetails): void =>
  takeDetails('content_audio_', metadata, details)

/**
 * The prefix must be in lower case and end with the underscore, since it is joined to names such
 * as "codec" and compared with lowered keys. When a key occurs twice, the later value replaces the
 * earlier.
 */
function takeDetails(prefix: string, metadata: Metadata, details: ContentDetails): void {
  for (const { key, value } of metadata) {
    const name = key.toLowerCase()
    if (name === `${prefix}codec`) details.codec = { key: t('LIBRARY.DETAILS.CODEC', 'Codec'), value }
    if (name === `${prefix}bitdepth`) details.bitDepth = { key: t('LIBRARY.DETAILS.BIT_DEPTH', 'Bit Depth'), value }
    if (name === `${prefix}bitrate`) {
      details.bitrate = { key: t('LIBRARY.DETAILS.BITRATE', 'Bitrate'), value: `${value} KB/s` }
    }
    if (name === `${prefix}fps`) details.fps = { key: t('LIBRARY.DETAILS.FPS', 'FPS'), value }
    if (name === `${prefix}duration`) {
      // The metadata holds milliseconds, and the formatter gets whole seconds: "1500" becomes 1.5,
      // which rounds to 2.
      const seconds = Math.round(parseInt(value, 10) / 1000)
      details.duration = { key: t('LIBRARY.DETAILS.DURATION', 'Duration'), value: duration(seconds) }
    }
  }
}
