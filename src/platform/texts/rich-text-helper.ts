import { RAZEnums, type ImageProfile } from '~/platform/enums/raz-enums'
import { deepCopy, isRecord } from '~/platform/records'
import { imagePreview } from '~/platform/requests/media-addresses'
import { linksHelper } from '~/platform/router/links-helper'
import { isMobileDevice } from '~/platform/session/surroundings'
import type { RichTextContent, RichTextEntity } from './rich-text'

/** Stands before "://" in addresses on show, so that nothing makes links of them on its own. */
const invisibleSpace = '\u200B'

/** An address as people type it. The punctuation behind it isn't part of it. */
const addressInText = /\b(?:https?:\/\/|www\.)?[a-z\d.-]+\.[a-z]{2,}(?:\/\S*)?\b/gi

/** Prepares stored formatted text for showing it. Editors save the stored text, never what comes out of here. */
export const richTextHelper = {
  /**
   * Links to the employee app open inside it, also those that were typed as plain text, and pictures come in the size
   * that is needed. Takes the text as it is stored or its record, and answers a copy in the same form. Text that can't
   * be read stays as it is.
   */
  resolveInternalLinks<Stored extends string | RichTextContent | null | undefined>(stored: Stored): Stored {
    if (!stored) return stored
    const content = typeof stored === 'string' ? readContent(stored) : deepCopy<RichTextContent>(stored)
    if (!content) return stored
    richTextHelper.ensureLinkEntityMaps(content)
    for (const entity of Object.values(content.entityMap ?? {})) {
      richTextHelper.updateLinkEntityMap(entity)
      richTextHelper.updateLinkTileEntityMap(entity)
    }
    richTextHelper.resolveImageUrls(content)
    return (typeof stored === 'string' ? JSON.stringify(content) : content) as Stored
  },

  /** Makes links of the employee app's addresses that stand in the text. */
  ensureLinkEntityMaps(content: RichTextContent | null | undefined): void {
    if (!content) return
    const entities = (content.entityMap ??= {})
    for (const block of content.blocks ?? []) {
      const found = [...(block.text ?? '').matchAll(addressInText)]
      if (found.length > 0) block.entityRanges ??= []
      for (const { 0: url, index: offset } of found) {
        const { length } = url
        const isLinked = block.entityRanges?.some((range) => range.offset === offset && range.length === length)
        if (isLinked || !linksHelper.isEmployeeAppUrl(url)) continue
        const key = Math.max(-1, ...Object.keys(entities).map(Number).filter(Number.isInteger)) + 1
        entities[key] = { type: 'LINK', mutability: 'MUTABLE', data: { url } }
        block.entityRanges?.push({ offset, length, key })
      }
    }
  },

  updateLinkEntityMap(entity: RichTextEntity | null | undefined, isNewTabForced = false): void {
    if (entity?.type !== 'LINK' || !entity.data) return
    const { data } = entity
    if (linksHelper.isEmployeeAppUrl(data.url)) {
      if (isMobileDevice()) data.openInNewTab = false
      data.url = inApp(data.url)
    } else if (isMobileDevice() || isNewTabForced) data.openInNewTab = true
  },

  updateLinkTileEntityMap(entity: RichTextEntity | null | undefined): void {
    if (entity?.type !== 'linkTile') return
    for (const tile of entity.data?.linkTiles ?? []) tile.url = inApp(tile.url)
  },

  resolveImageUrls(content: RichTextContent | null | undefined): void {
    for (const entity of Object.values(content?.entityMap ?? {})) {
      if (entity.type === 'linkTile') richTextHelper.resolveLinkTileEntityMapImageUrls(entity)
      if (entity.type === 'image') richTextHelper.resolveImageEntitMapImageUrl(entity)
    }
  },

  resolveLinkTileEntityMapImageUrls: ({ data }: RichTextEntity): void =>
    data?.linkTiles?.forEach(({ image }) => takePreview(image, RAZEnums.ImageProfile.Medium)),

  resolveImageEntitMapImageUrl: ({ data }: RichTextEntity): void =>
    data?.images?.forEach((image) => takePreview(image, RAZEnums.ImageProfile.High)),

  /** Only of the library's own pictures. Animations and drawings stay what they are. */
  resolveContentImageUrlsToPreviewUrls(address: string | null | undefined, profile: ImageProfile): string {
    if (!address || /\.(gif|svg)/i.test(address)) return address ?? ''
    const [, contentId] = address.split('/contents/')[1]?.split('/') ?? []
    return imagePreview(contentId, profile) ?? address
  },

  cleanUrlForClipboard: (text: string): string => text.replaceAll(invisibleSpace, ''),

  /** Takes out of copied addresses what only the screen needs. */
  setupClipboardListening(): void {
    document.addEventListener('copy', (event) => {
      const text = document.getSelection()?.toString() ?? ''
      if (!event.clipboardData || !text.includes(`${invisibleSpace}://`)) return
      event.clipboardData.setData('text/plain', richTextHelper.cleanUrlForClipboard(text))
      event.preventDefault()
      console.info('Modified URL copied to clipboard to remove linkify modifications')
    })
  },
}

// Once for the page, together with the first formatted text.
richTextHelper.setupClipboardListening()

const inApp = <Given extends string | undefined>(address: Given) =>
  address && linksHelper.isEmployeeAppUrl(address) ? linksHelper.getLocalRelativeEmployeeAppPath(address) : address

function takePreview(picture: { url?: string } | null | undefined, profile: ImageProfile): void {
  if (picture?.url) picture.url = richTextHelper.resolveContentImageUrlsToPreviewUrls(picture.url, profile)
}

function readContent(stored: string): RichTextContent | undefined {
  try {
    const content: unknown = JSON.parse(stored)
    return isRecord(content) ? content : undefined
  } catch {
    return undefined
  }
}
