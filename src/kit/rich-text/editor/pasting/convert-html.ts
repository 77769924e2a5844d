import { Fragment, type Mark, type Node } from 'prosemirror-model'
import type { RichTextContent, RichTextEntity } from '~/platform/texts/rich-text'
import {
  createAtomic,
  createBlock,
  createEntityMark,
  createStyleMark,
  entityType,
  lineBreakType,
  textSchema,
} from '../schema'
import { writeBlocks } from '../stored-text'
import { type KnownPerson, type KnownTag, addTagEntities } from './add-tag-entities'
import { addAnchorNode, findHtmlObject } from './html-objects'
import { findLooks } from './html-looks'
import { officeItem, isOfficeBullet } from './office-lists'

/**
 * HTML as stored text: its words with their looks and links, headings, quotations and lists, and what stands between them, such
 * as pictures and tables. Scripts, and what the page hides, stay out. `withTags` also finds tags, and people as
 * `addTagEntities` describes.
 */
export function convertHtmlToContent(
  html: string,
  withTags = false,
  hashtags: readonly KnownTag[] = [],
  mentions: readonly KnownPerson[] = [],
): RichTextContent {
  const { body } = new DOMParser().parseFromString(html, 'text/html')
  const builder = createBuilder()
  builder.addChildren(body, page)
  builder.endLine(page)
  const content = writeBlocks(Fragment.from(builder.blocks))
  return withTags ? addTagEntities({ hashtags, mentions, content }) : content
}

/** Where in the page words stand, and what that makes of them. */
interface Place {
  type: string
  depth: number
  /** The block holds all paragraphs inside it as its lines, as an item of a list does. */
  isOneBlock?: boolean
  list?: 'ul' | 'ol'
  looks: ReadonlySet<string>
  link?: Mark
  /** Blanks and line ends count. */
  isPreformatted?: boolean
}

const page: Place = { type: 'unstyled', depth: 0, looks: new Set() }

function createBuilder() {
  const blocks: Node[] = []
  /** The line that is being written. */
  let words: Node[] = []
  /** The next word begins a new line of the same block. */
  let isLineOver = false

  function addChildren(element: Element, place: Place) {
    for (const child of element.childNodes) {
      if (child instanceof Element) addElement(child, place)
      else if (child.nodeType === document.TEXT_NODE) addTextNode(child.nodeValue ?? '', place)
    }
  }

  function addElement(element: Element, place: Place) {
    const name = element.localName
    if (isLeftOut(element)) return
    if (name === 'br') return addBreakNode(element, place)

    const entity = findHtmlObject(element, convertHtmlToContent)
    if (entity) return addObject(entity, place)
    if (name === 'a') {
      const link = addAnchorNode(element as HTMLAnchorElement)
      return addChildren(element, {
        ...place,
        looks: findLooks(element, place.looks),
        ...(link && { link: createEntityMark(link) }),
      })
    }

    const inside = { ...place, looks: findLooks(element, place.looks), isPreformatted: isPreformatted(element, place) }
    if (name === 'ul' || name === 'ol') {
      endLine(place)
      return addChildren(element, { ...inside, list: name, depth: place.list ? place.depth + 1 : place.depth })
    }
    const block = findBlockType(element, place)
    if (block && !(place.isOneBlock && block.type === 'unstyled'))
      return addBlock(element, { ...inside, ...block }, place)
    if (!block && !separate.has(name)) return addChildren(element, inside)
    if (place.isOneBlock) {
      isLineOver = words.length > 0
      addChildren(element, inside)
      isLineOver = words.length > 0
      return
    }
    endLine(place)
    addChildren(element, inside)
    endLine(inside)
  }

  function addBlock(element: Element, inside: Place, around: Place) {
    endLine(around)
    const before = blocks.length
    addChildren(element, inside)
    endLine(inside, { isKept: blocks.length === before })
  }

  function addObject(entity: RichTextEntity, place: Place) {
    endLine(place)
    blocks.push(createAtomic(entity))
  }

  function addTextNode(text: string, place: Place) {
    const written = text.replaceAll(/[\u200B\uFEFF]/g, '')
    if (place.isPreformatted) {
      written.split(/\r?\n/).forEach((line, index) => {
        if (index > 0) words.push(lineBreakType.create())
        appendText(line, place)
      })
      return
    }
    const isAtStart = words.length === 0 || isLineOver || /(^|\s)$/.test(words.at(-1)?.text ?? '')
    const shown = written.replaceAll(/[ \t\r\n\f]+/g, ' ')
    appendText(isAtStart ? shown.replace(/^ /, '') : shown, place)
  }

  function appendText(text: string, { looks, link }: Place) {
    if (!text) return
    if (isLineOver) words.push(lineBreakType.create())
    isLineOver = false
    const marks = [...(link ? [link] : []), ...[...looks].map(createStyleMark)]
    words.push(textSchema.text(text.replaceAll('\u00A0', ' '), marks))
  }

  function addBreakNode(element: Element, place: Place) {
    // Browsers put this one behind what they copy.
    if (element.className === 'Apple-interchange-newline') return
    words.push(lineBreakType.create())
    if (!place.isOneBlock && words.length === 1) endLine(place)
  }

  /** What has been written so far is a block. An empty line is one only if somebody has made it. */
  function endLine({ type, depth }: Place, { isKept = false } = {}) {
    const hasWords = words.length > 0
    const line = trimCurrentText(words)
    words = []
    isLineOver = false
    if (line.length > 0 || hasWords || isKept) blocks.push(createBlock({ type, depth }, line))
  }

  return { blocks, addChildren, endLine }
}

/** Without blanks and line ends on both sides, except for those of a link. */
function trimCurrentText(words: readonly Node[]): Node[] {
  const isSolid = (node: Node) => node.marks.some(({ type }) => type === entityType) || Boolean(node.text?.trim())
  const first = words.findIndex(isSolid)
  if (first < 0) return []
  const kept = words.slice(first, words.findLastIndex(isSolid) + 1)
  return kept.map((node, index) => {
    if (!node.text || node.marks.some(({ type }) => type === entityType)) return node
    const start = index === 0 ? node.text.trimStart() : node.text
    return textSchema.text(index === kept.length - 1 ? start.trimEnd() : start, node.marks)
  })
}

function findBlockType(element: Element, { list, depth }: Place): (Partial<Place> & { type: string }) | undefined {
  const name = element.localName
  if (/^h[1-6]$/.test(name)) return { type: name === 'h1' ? 'header-one' : 'header-two', depth: 0, isOneBlock: true }
  if (name === 'li')
    return { type: list === 'ol' ? 'ordered-list-item' : 'unordered-list-item', depth, isOneBlock: true }
  if (name === 'p') return officeItem(element) ?? { type: 'unstyled', depth: 0 }
  if (name === 'q' || (name === 'blockquote' && !isQuotedMail(element))) {
    return { type: 'blockquote', depth: 0, isOneBlock: true }
  }
  return undefined
}

/** Mail programs put a whole letter, with its own paragraphs and quotations, into a quotation. */
function isQuotedMail({ children: [, second] }: Element): boolean {
  return second?.localName === 'blockquote' || second?.children[1]?.localName === 'p'
}

/** Their words never run together with those around them. */
const separate = new Set(
  `address article aside blockquote caption center dd details dialog div dl dt fieldset figcaption figure footer form header hr
  main nav pre section summary table tbody td tfoot th thead tr`.split(/\s+/),
)

function isPreformatted(element: Element, { isPreformatted }: Place): boolean | undefined {
  if (element.localName === 'pre') return true
  const { whiteSpace } = styleOf(element)
  return whiteSpace ? whiteSpace.startsWith('pre') && whiteSpace !== 'pre-line' : isPreformatted
}

const isLeftOut = (element: Element): boolean =>
  /^(script|style|template|noscript|title|head|object|select|textarea|svg|math)$/.test(element.localName) ||
  styleOf(element).display === 'none' ||
  isOfficeBullet(element)

const styleOf = (element: Element): Partial<CSSStyleDeclaration> =>
  element instanceof HTMLElement ? element.style : {}
