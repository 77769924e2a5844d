import type { Slice } from 'prosemirror-model'
import { type EntityData, type RichTextBlock, type RichTextContent, plainTextOf } from '~/platform/texts/rich-text'
import { escapeHtml } from '~/platform/texts/markup'
import { type TextList, groupBlocks } from '../../block-groups'
import { styleElements } from '../../inline-styles'
import { splitText } from '../../text-pieces'
import { headingTypes } from '../../viewer-context'
import { blockType } from '../schema'
import { writeBlocks } from '../stored-text'
import { writeObjectsPlain } from './plain-objects'

/** What was copied last, so that it comes back with its mentions, colours and tables. */
let copied: { html: string; content: RichTextContent; editor: unknown } | undefined

/** What the clipboard gets of a selection. Other programs see headings, lists, links, pictures and tables. */
export function copySelected({ content: nodes, openStart }: Slice, editor: unknown): { html: string; text: string } {
  const content = writeBlocks(nodes)
  // A few words of a heading are no heading.
  const isWithinBlock = nodes.childCount === 1 && openStart > 0 && nodes.firstChild?.type === blockType
  if (isWithinBlock) content.blocks = content.blocks.map((block) => ({ ...block, type: 'unstyled', depth: 0 }))
  copied = { html: isWithinBlock ? writeInline(content.blocks[0], content) : writeHtmlOf(content), content, editor }
  return { html: copied.html, text: plainTextOf(writeObjectsPlain(content, () => false)) }
}

/** The text itself and the editor that it comes from, if it was copied here. */
export const findCopied = (html: string) => (copied?.html && html.includes(copied.html) ? copied : undefined)

function writeHtmlOf(content: RichTextContent): string {
  const inline = (block: RichTextBlock) => writeInline(block, content)
  return groupBlocks(writeObjectsPlain(content, ({ type }) => type === 'image' || type === 'table'))
    .map((group) => {
      switch (group.kind) {
        case 'list':
          return writeList(group.list, inline)
        case 'quote':
          return `<blockquote>${group.blocks.map(inline).join('<br>')}</blockquote>`
        case 'code':
          return `<pre>${group.blocks.map(inline).join('\n')}</pre>`
        case 'object':
          return writeObject(group.entity.data ?? {})
        case 'text': {
          const level = headingTypes.indexOf(group.block.type ?? '') + 1
          const tag = level > 0 ? `h${level}` : 'p'
          return `<${tag}>${inline(group.block)}</${tag}>`
        }
        case 'toggles':
          return ''
      }
    })
    .join('')
}

function writeList({ isOrdered, items }: TextList, inline: (block: RichTextBlock) => string): string {
  const tag = isOrdered ? 'ol' : 'ul'
  const entries = items.map(
    ({ block, deeper }) => `<li>${inline(block)}${deeper.map((list) => writeList(list, inline)).join('')}</li>`,
  )
  return `<${tag}>${entries.join('')}</${tag}>`
}

function writeObject({ images = [], rows = [] }: EntityData): string {
  const pictures = images.map(
    ({ url = '', alt = '' }) => `<p><img src="${escapeHtml(url)}" alt="${escapeHtml(alt)}"></p>`,
  )
  if (pictures.length > 0) return pictures.join('')
  const cells = rows.map(({ columns = [] }) =>
    columns.map(({ content = {} }) => `<td>${writeHtmlOf(content)}</td>`).join(''),
  )
  return `<table><tbody>${cells.map((row) => `<tr>${row}</tr>`).join('')}</tbody></table>`
}

function writeInline(block: RichTextBlock | undefined, { entityMap }: RichTextContent): string {
  if (!block) return ''
  return splitText(block, entityMap)
    .map(({ entity, words }) => {
      const html = words.map(({ text, styles }) => writeWords(text, styles)).join('')
      const url = entity?.type === 'LINK' && entity.data?.url
      return url ? `<a href="${escapeHtml(url)}">${html}</a>` : html
    })
    .join('')
}

const writeWords = (text: string, styles: readonly string[]): string =>
  styles.reduce(
    (html, name) => {
      const tag = styleElements[name]
      return tag ? `<${tag}>${html}</${tag}>` : html
    },
    escapeHtml(text).replaceAll('\n', '<br>'),
  )
