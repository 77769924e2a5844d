import type { Config } from 'dompurify'
import { loadOnce } from '~/platform/load-once'
import { isOnlyScreen } from '~/platform/router/page-address'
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
  /** For what becomes part of the page. An `AuthoredText` does it, and keeps the text in its place. */
  cleanMarkup(markup: string): string
  /** For what an older page shows in a document of its own, whose scripts look for fields by the names they gave. */
  cleanOlderPage(markup: string): string
  /** For a drawing that becomes part of the page. One shown by `<img>` needs no cleaning. */
  cleanSvg(markup: string): string
}

export const markupCleaner = loadOnce(createCleaner)

/** Stands before every name in cleaned markup: the browser would make others, such as "ovQueryClient", our globals. */
const ownNames = 'user-content-'

async function createCleaner(): Promise<MarkupCleaner> {
  const { default: createPurifier } = await import('dompurify')
  const purifier = createPurifier(window)
  purifier.addHook('uponSanitizeAttribute', (element, attribute) => {
    if (!isLink(element) || !/^(?:xlink:)?href$/.test(attribute.attrName)) return
    attribute.keepAttr = isAllowedAddress(attribute.attrValue, 'link')
    attribute.forceKeepAttr = attribute.keepAttr
  })
  purifier.addHook('afterSanitizeAttributes', (element, _, config) => {
    if (!config.SANITIZE_NAMED_PROPS) return
    for (const attribute of element.attributes) attribute.value = followName(attribute)
    if (isLink(element)) openBeside(element)
  })

  // Style sheets and forms would reach the whole page: its looks, and what people type.
  const everywhere: Config = { FORBID_TAGS: ['style', 'form'], ADD_ATTR: ['target'] }
  const onOurPage: Config = {
    SANITIZE_NAMED_PROPS: true,
    // Nobody is asked for a password here. Dialogs and popovers would lie on top of everything.
    FORBID_TAGS: ['style', 'form', 'input', 'textarea', 'select', 'button', 'dialog'],
    FORBID_ATTR: ['popover', 'for'],
    ADD_ATTR: ['target'],
  }
  const html = { html: true }
  return {
    cleanMarkup: (markup) => purifier.sanitize(markup, { ...onOurPage, USE_PROFILES: html }),
    cleanOlderPage: (markup) => purifier.sanitize(markup, { ...everywhere, USE_PROFILES: html }),
    cleanSvg: (markup) => purifier.sanitize(markup, { ...onOurPage, USE_PROFILES: { svg: true, svgFilters: true } }),
  }
}

const isLink = ({ localName }: Element) => localName === 'a' || localName === 'area'

/** What refers to a name in the same markup, such as href="#chapter-2" or fill="url(#sky)", still finds it. */
function followName({ name, value }: Attr): string {
  if (/href$|^usemap$/.test(name)) return value.replace(/^#(?!!|$|user-content-)/, `#${ownNames}`)
  return value.replaceAll(/url\((["']?)#(?!user-content-)/g, `url($1#${ownNames}`)
}

/** Whatever isn't a screen of the client opens beside it, and can't move it from there. */
function openBeside(link: Element): void {
  const address = link.getAttribute('href') ?? ''
  const isElsewhere = !isOnlyScreen(address) || link.hasAttribute('target')
  link.removeAttribute('target')
  if (!isElsewhere || !isAllowedAddress(address, 'frame')) return
  link.setAttribute('target', '_blank')
  link.setAttribute('rel', 'noopener')
}
