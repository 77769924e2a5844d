import { isAllowedAddress } from '~/platform/texts/addresses'
import { type EntityData, type RichTextContent, type RichTextEntity, createBlockKey } from '~/platform/texts/rich-text'

type Convert = (html: string) => RichTextContent

/** What an element is if it stands between the paragraphs: a picture, a film, a table … */
export function findHtmlObject(element: Element, convert: Convert): RichTextEntity | undefined {
  switch (element.localName) {
    case 'img':
      return addImgNode(element as HTMLImageElement)
    case 'video':
      return addVideoNode(element as HTMLVideoElement, 'video')
    case 'iframe':
      return addVideoNode(element as HTMLIFrameElement, 'embed')
    case 'audio':
      return addAudioNode(element)
    case 'table':
      return addTableNode(element as HTMLTableElement, convert)
    default:
      return element.getAttribute('data-type') === 'linktiles' ? addLinkTileNode(element) : undefined
  }
}

export function addAnchorNode(link: HTMLAnchorElement): RichTextEntity | undefined {
  const { href = '', rel, target, title } = attributesOf(link, ['href', 'rel', 'target', 'title'])
  // A place in the page from which the text comes.
  if (/^#(?!!)/.test(href) || !URL.canParse(link.href)) return undefined
  const { protocol, href: url } = new URL(link.href)
  if (!['http:', 'https:', 'mailto:', 'tel:'].includes(protocol)) return undefined
  const opensBeside = target === '_blank'
  return {
    type: 'LINK',
    mutability: 'MUTABLE',
    data: {
      href,
      ...(rel && { rel }),
      ...(title && { title }),
      ...(opensBeside ? { openInNewTab: true } : target && { target }),
      url,
    },
  }
}

const alignments: Partial<Record<string, EntityData['alignment']>> = {
  outsetleft: 'left',
  outsetcenter: 'wide',
  fillwidth: 'full',
}

function addImgNode(picture: HTMLImageElement): RichTextEntity | undefined {
  if (!picture.getAttribute('src')) return undefined
  const image = { id: `${createBlockKey()}-image`, url: picture.src, alt: picture.alt }
  const alignment = alignments[picture.dataset.alignment ?? ''] ?? 'center'
  return between('image', { ...attributesOf(picture, media), type: 'image', images: [image], alignment })
}

function addVideoNode(element: HTMLVideoElement | HTMLIFrameElement, type: 'video' | 'embed') {
  const data = attributesOf(element, media)
  const url = addressOf(element) ?? data.src
  if (!isAllowedAddress(url, 'frame')) return undefined
  const { width = '640', height = '360' } = data
  const title = element.getAttribute('data-mediatitle') || element.title
  const html = writeFrame({ width, height, src: url, ...(title && { title }) })
  const embed = { html, width: data.width, height: data.height, url, title }
  return between('video', { ...data, url, type, alignment: 'center', embed, width, height })
}

function addAudioNode(element: Element) {
  const url = element.firstElementChild?.getAttribute('src') && addressOf(element)
  if (!url || !isAllowedAddress(url, 'frame')) return undefined
  const embed = { html: writeFrame({ src: url }), dynamicHeight: true, url }
  return between('video', { ...attributesOf(element, ['src']), url, type: 'audio', alignment: 'center', embed })
}

/**
 * Mails are laid out with tables: those that hold others, or say so, are only paragraphs. So is a single cell, which is how
 * spreadsheets give away one of theirs.
 */
function addTableNode(table: HTMLTableElement, convert: Convert) {
  const isLayout = /^(presentation|none)$/.test(table.getAttribute('role') ?? '') || table.querySelector('table')
  const cells = [...table.rows].reduce((count, row) => count + row.cells.length, 0)
  if (isLayout || cells < 2) return undefined
  let lastCell = 0
  const rows = readGrid(table).map((cells, row) => ({
    id: String(row + 1),
    columns: cells.map((html) => ({ id: String(++lastCell), content: convert(html) })),
  }))
  return between('table', { type: 'table', id: createBlockKey(), rows, alignment: 'center' })
}

/** The markup of each cell. One that reaches over others leaves them empty, so that columns stay columns. */
function readGrid(table: HTMLTableElement): string[][] {
  const grid: string[][] = [...table.rows].map(() => [])
  ;[...table.rows].forEach((row, index) => {
    for (const cell of row.cells) {
      const cells = grid[index] ?? []
      let column = 0
      while (cells[column] !== undefined) column++
      for (const covered of grid.slice(index, index + Math.max(cell.rowSpan, 1))) {
        for (let next = column; next < column + Math.min(cell.colSpan, 100); next++) covered[next] = ''
      }
      cells[column] = writeCell(cell)
    }
  })
  return grid.map((cells) => Array.from(cells, (cell) => cell ?? ''))
}

function writeCell(cell: HTMLTableCellElement): string {
  const isUnderlined = (cell.style.textDecoration || cell.style.textDecorationLine).includes('underline')
  const html = cell.localName === 'th' ? `<b>${cell.innerHTML}</b>` : cell.innerHTML
  return isUnderlined ? `<span style="text-decoration: underline">${html}</span>` : html
}

function addLinkTileNode(element: Element) {
  const linkTiles = [...element.children]
    .filter(({ localName }) => localName === 'a' || localName === 'section')
    .map((tile, index) => {
      const id = createBlockKey()
      const url = tile instanceof HTMLAnchorElement ? tile.href : undefined
      const image = { id: `${id}-${index}`, url: tile.getAttribute('data-image') ?? undefined }
      return { id, title: tile.textContent.trim(), url, image }
    })
  return between('linkTile', { type: 'linkTile', linkTiles })
}

const between = (type: string, data: EntityData): RichTextEntity => ({ type, mutability: 'IMMUTABLE', data })

const media = ['alt', 'caption', 'className', 'height', 'src', 'width'] as const

/** Only those that say something. */
const attributesOf = <Name extends string>(element: Element, names: readonly Name[]): Partial<Record<Name, string>> =>
  Object.fromEntries(names.map((name) => [name, element.getAttribute(name)]).filter(([, value]) => value)) as Partial<
    Record<Name, string>
  >

function addressOf(element: Element): string | undefined {
  const source = element.querySelector('source') ?? element
  return 'src' in source && typeof source.src === 'string' && source.src ? source.src : undefined
}

function writeFrame(attributes: Record<string, string | undefined>): string {
  const frame = document.createElement('iframe')
  for (const [name, value] of Object.entries({ ...attributes, frameborder: '0', allowfullscreen: '' })) {
    frame.setAttribute(name, value ?? '')
  }
  return frame.outerHTML
}
