import type { Config } from 'dompurify'
import { isAllowedAddress } from './addresses'

/** Makes a text safe to be put into markup: it is then read exactly as it was typed. */
export function escapeHtml(text: string): string {
  return text.replaceAll(/[&<>"']/g, (character) => entities[character] ?? character)
}

const entities: Readonly<Record<string, string>> = {
  '&': '&amp;',
  '<': '&lt;',
  '>': '&gt;',
  '"': '&quot;',
  "'": '&#039;',
}

/**
 * The text behind markup like that. Names are kept as people typed them, but some services, the layers of maps among
 * them, store theirs escaped, even twice: undo it on reading.
 */
export const unescapeHtml = (markup: string): string =>
  Object.entries(entities).reduce((text, [character, entity]) => text.replaceAll(entity, character), markup)

/** A piece of a message: text, a line break, or emphasised or linked pieces. */
export type InlineNode =
  | string
  | { tag: 'br' }
  | { tag: 'b' | 'i'; children: InlineNode[] }
  | { tag: 'a'; href: string; children: InlineNode[] }

/**
 * Reads the little markup of toasts, confirmations and menu labels (b, i, br, a), to be drawn as elements. Of any
 * other markup only the text stays.
 */
export function parseInlineMarkup(markup: string): InlineNode[] {
  return readNodes(new DOMParser().parseFromString(markup, 'text/html').body)
}

function readNodes(parent: Node): InlineNode[] {
  return [...parent.childNodes].flatMap((node) => {
    if (node instanceof Text) return [node.data]
    return node instanceof Element ? readElement(node) : []
  })
}

function readElement(element: Element): InlineNode[] {
  const tag = element.localName
  if (tag === 'br') return [{ tag }]
  if (tag === 'script' || tag === 'style') return []

  const children = readNodes(element)
  if (tag === 'b' || tag === 'strong') return [{ tag: 'b', children }]
  if (tag === 'i' || tag === 'em') return [{ tag: 'i', children }]
  const href = tag === 'a' && element.getAttribute('href')
  return href && isAllowedAddress(href, 'link') ? [{ tag: 'a', href, children }] : children
}

/** Takes everything that could run, or reach out of its place, from markup that somebody else wrote. */
export interface MarkupCleaner {
  cleanMarkup(markup: string): string
  /** For a drawing that becomes part of the page. One shown by `<img>` needs no cleaning. */
  cleanSvg(markup: string): string
}

let cleaner: Promise<MarkupCleaner> | undefined

/** The cleaner, loaded on first use. It is the same promise every time, so a component can hand it to React's `use`. */
export function loadMarkupCleaner(): Promise<MarkupCleaner> {
  cleaner ??= createCleaner().catch((failure: unknown) => {
    // Perhaps there was no network: the next call tries again.
    cleaner = undefined
    throw failure
  })
  return cleaner
}

async function createCleaner(): Promise<MarkupCleaner> {
  const { default: createPurifier } = await import('dompurify')
  const purifier = createPurifier(window)
  purifier.addHook('uponSanitizeAttribute', (element, attribute) => {
    if (element.localName !== 'a' || !/^(?:xlink:)?href$/.test(attribute.attrName)) return
    attribute.keepAttr = isAllowedAddress(attribute.attrValue, 'link')
    attribute.forceKeepAttr = attribute.keepAttr
  })
  // Style sheets and forms would reach the whole page: its looks, and what people type.
  const everywhere: Config = { FORBID_TAGS: ['style', 'form'], ADD_ATTR: ['target'] }
  const html: Config = { ...everywhere, USE_PROFILES: { html: true } }
  const svg: Config = { ...everywhere, USE_PROFILES: { svg: true, svgFilters: true } }
  return {
    cleanMarkup: (markup) => purifier.sanitize(markup, html),
    cleanSvg: (markup) => purifier.sanitize(markup, svg),
  }
}
