import { DOMParser as DocumentParser, DOMSerializer, type Node, Schema } from 'prosemirror-model'
import { bulletList, listItem, orderedList } from 'prosemirror-schema-list'
import { isAllowedAddress } from '~/platform/texts/addresses'
import { lineBreakSpec } from './line-break'

/** A text with markup, and its words alone. Both are empty when there are none. */
export interface HtmlText {
  html: string
  text: string
}

const headings = ['h1', 'h2', 'h3', 'h4', 'h5', 'h6']

/** What people can write here. Whatever else a text holds stays as it came, in blocks that are `kept`. */
export const htmlSchema = new Schema({
  nodes: {
    doc: { content: '(paragraph | heading | list | kept)+' },
    paragraph: { content: 'inline*', parseDOM: [{ tag: 'p' }], toDOM: () => ['p', 0] },
    heading: {
      content: 'inline*',
      attrs: { level: { default: 3 } },
      defining: true,
      parseDOM: headings.map((tag, index) => ({ tag, attrs: { level: index + 1 } })),
      toDOM: ({ attrs }) => [`h${String(attrs.level)}`, 0],
    },
    bulletList: { ...bulletList, content: 'listItem+', group: 'list' },
    orderedList: { ...orderedList, content: 'listItem+', group: 'list' },
    listItem: { ...listItem, content: 'paragraph (paragraph | list)*' },
    kept: { atom: true, selectable: true, attrs: { html: {} }, toDOM: () => ['div'] },
    lineBreak: lineBreakSpec,
    text: { group: 'inline' },
  },
  marks: {
    link: {
      attrs: { href: {} },
      inclusive: false,
      parseDOM: [{ tag: 'a[href]', getAttrs: readLink }],
      toDOM: ({ attrs }) => ['a', { href: String(attrs.href) }, 0],
    },
    bold: {
      parseDOM: [{ tag: 'strong' }, { tag: 'b' }, { style: 'font-weight=bold' }, { style: 'font-weight=700' }],
      toDOM: () => ['strong', 0],
    },
    italic: { parseDOM: [{ tag: 'em' }, { tag: 'i' }, { style: 'font-style=italic' }], toDOM: () => ['em', 0] },
    underlined: { parseDOM: [{ tag: 'u' }, { style: 'text-decoration=underline' }], toDOM: () => ['u', 0] },
  },
})

function readLink(link: HTMLElement): { href: string } | false {
  const href = link.getAttribute('href') ?? ''
  return isAllowedAddress(href, 'link') && { href }
}

const parser = DocumentParser.fromSchema(htmlSchema)
const serializer = DOMSerializer.fromSchema(htmlSchema)

export function readHtml(html: string): Node {
  const { body } = new DOMParser().parseFromString(`<body>${html}`, 'text/html')
  const blocks: Node[] = []
  let known = document.createElement('div')
  const takeKnown = () => {
    if (known.textContent.trim() || known.querySelector('p, li, br')) {
      blocks.push(...parser.parse(known).children)
    }
    known = document.createElement('div')
  }
  for (const node of Array.from(body.childNodes)) {
    if (isKnown(node)) known.append(node)
    else {
      takeKnown()
      blocks.push(htmlSchema.node('kept', { html: node instanceof Element ? node.outerHTML : '' }))
    }
  }
  takeKnown()
  return htmlSchema.node('doc', null, blocks.length > 0 ? blocks : [htmlSchema.node('paragraph')])
}

export function writeHtml(doc: Node): HtmlText {
  const text = doc.textBetween(0, doc.content.size, '\n').trim()
  if (!text && !doc.children.some(({ type }) => type.name === 'kept')) return { html: '', text: '' }
  return { html: doc.children.map(writeBlock).join(''), text }
}

function writeBlock(block: Node): string {
  if (block.type.name === 'kept') return String(block.attrs.html)
  const element = serializer.serializeNode(block)
  if (!(element instanceof Element)) return ''
  // An entry of a list is no paragraph, as long as it has only one.
  element.querySelectorAll('li > p:first-child').forEach((paragraph) => {
    if (!paragraph.nextElementSibling?.matches('p')) paragraph.replaceWith(...paragraph.childNodes)
  })
  return element.outerHTML
}

/** What elements may say about themselves without being more than people can write here. */
const knownAttributes: Readonly<Record<string, readonly string[]>> = {
  ...Object.fromEntries(headings.map((tag) => [tag, []])),
  p: [],
  br: [],
  ul: [],
  ol: ['start'],
  li: [],
  b: [],
  strong: [],
  i: [],
  em: [],
  u: [],
  a: ['href', 'target', 'rel'],
}

function isKnown(node: ChildNode): boolean {
  if (!(node instanceof Element)) return node instanceof Text
  const allowed = knownAttributes[node.localName]
  if (!allowed || !node.getAttributeNames().every((name) => allowed.includes(name))) return false
  if (node.localName === 'a' && !isAllowedAddress(node.getAttribute('href'), 'link')) return false
  return [...node.childNodes].every(isKnown)
}
