import { isAllowedAddress } from '~/platform/texts/addresses'

/**
 * How the pages of one site are shown inside a text. In addresses, "{id}" stands for a part that varies; what a page
 * has there fills the same place in `template`.
 */
export interface EmbedSnippet {
  title: string
  /** Without the scheme: "films.example/watch?v={id}". In the host, "{domain}" is one name between two dots. */
  url: string
  extraUrls?: string[]
  /** What to show: the address of a player or a film. The page itself unless given. */
  template?: string
  /** A "page" is one that we write around the address, for sites that show things only by a script. */
  as: 'frame' | 'film' | 'page'
  /** The markup of such a page. It runs by itself, and never as the person who reads. */
  writePage?(address: string): string
  /** Videos are 16 by 9. */
  embedProps: { type: 'video' | 'embed'; dynamicHeight?: boolean }
  /** Finds out where the page is to be had now. */
  renderUrl?(address: string): PromiseLike<string>
}

/** What a text shows in place of an address. */
export interface ShownEmbed extends Pick<EmbedSnippet, 'as' | 'writePage' | 'renderUrl' | 'embedProps'> {
  url: string
  width?: number
  height?: number
}

/** The sites that every text knows. */
export const embedProviders: EmbedSnippet[] = [
  {
    title: 'Microsoft Stream',
    url: 'web.microsoftstream.com/video/{vid}',
    template: 'https://web.microsoftstream.com/embed/video/{vid}?autoplay=false',
    as: 'frame',
    embedProps: { type: 'video' },
  },
  {
    title: 'O365 Video',
    url: '{domain}.sharepoint.com/portals/hub/_layouts/15/PointPublishing.aspx?app=video&p=p&chid={chid}&vid={vid}',
    template:
      'https://{domain}.sharepoint.com/portals/hub/_layouts/15/VideoEmbedHost.aspx?chId={chid}&vId={vid}&width=640&height=360&autoPlay=false&showInfo=true',
    as: 'frame',
    embedProps: { type: 'video' },
  },
  {
    title: 'Microsoft Forms',
    url: 'forms.office.com/Pages/ResponsePage.aspx?id={id}',
    template: 'https://forms.office.com/Pages/ResponsePage.aspx?id={id}&embed=true',
    as: 'frame',
    embedProps: { type: 'embed' },
  },
  { title: 'Microsoft Powerbi', url: 'app.powerbi.com/view?r={id}', as: 'frame', embedProps: { type: 'embed' } },
]

/** The most exact pattern wins; of two that are as long, the one that comes first. */
export function matchEmbedSnippet(address: string, snippets: readonly EmbedSnippet[]): ShownEmbed | undefined {
  const byLength = snippets.toSorted((a, b) => b.url.length - a.url.length)
  for (const { url, extraUrls = [], template, ...snippet } of byLength) {
    for (const pattern of [url, ...extraUrls]) {
      const parts = matchAddress(pattern, address)
      if (parts) return { ...snippet, url: template ? fill(template, parts) : address }
    }
  }
  return undefined
}

/**
 * What the places of a pattern hold in an address. Hosts have to be the same from end to end: "films.example.org" isn't
 * "films.example". An address may say more than the pattern, behind its path and in its query.
 */
function matchAddress(pattern: string, address: string): Record<string, string> | undefined {
  if (!isAllowedAddress(address, 'frame') || !URL.canParse(address, window.location.href)) return undefined
  const { host, pathname, searchParams } = new URL(address, window.location.href)
  const [place = '', query = ''] = pattern.split('?')
  const slash = place.indexOf('/')
  const hostParts = new RegExp(`^${toExpression(place.slice(0, slash), '[a-z\\d-]+')}$`, 'i').exec(host)
  const pathParts = new RegExp(`^${toExpression(place.slice(slash), '[^/]+')}(?:/|$)`, 'i').exec(pathname)
  if (!hostParts || !pathParts) return undefined

  const parts = { ...hostParts.groups, ...pathParts.groups }
  for (const [name, wanted] of new URLSearchParams(query)) {
    const value = [...searchParams].find(([key]) => key.toLowerCase() === name.toLowerCase())?.[1]
    const hole = /^\{(\w+)\}$/.exec(wanted)?.[1]
    if (!value || (!hole && value.toLowerCase() !== wanted.toLowerCase())) return undefined
    if (hole) parts[hole] = encodeURIComponent(value)
  }
  return parts
}

const toExpression = (pattern: string, hole: string) =>
  pattern.replaceAll(/\{(\w+)\}|[.*+?^$()|[\]\\]/g, (found, name) => (name ? `(?<${name}>${hole})` : `\\${found}`))

const fill = (template: string, parts: Record<string, string>) =>
  template.replaceAll(/\{(\w+)\}/g, (_, name) => parts[name] ?? '')

/** Documents that browsers can't show themselves. Their viewer has to reach them, so they are public. */
export function officeViewerEmbed(address: string): ShownEmbed | undefined {
  const path = URL.canParse(address) && isAllowedAddress(address, 'frame') ? new URL(address).pathname : ''
  if (!/\.(docx?|docm|xlsx?|xlsm|xlsb|pptx?|pptm|ppsx?)$/i.test(path)) return undefined
  const isPresentation = /\.pp\w+$/i.test(path)
  return {
    url: `https://view.officeapps.live.com/op/embed.aspx?src=${encodeURIComponent(address)}`,
    as: 'frame',
    embedProps: { type: 'embed' },
    ...(isPresentation ? { width: 736, height: 438 } : {}),
  }
}

/** A film that plays by itself. */
export const filmEmbed = (address: string): ShownEmbed | undefined =>
  isAllowedAddress(address, 'frame') && canBePlayed(address)
    ? { url: address, as: 'film', embedProps: { type: 'video' } }
    : undefined

/** By the ending of its address, or of its name. */
export const canBePlayed = (address: string): boolean =>
  /\.(mp4|m4v|webm|mov|ogv|mp3|m4a|ogg|wav)(?=$|[?#])/i.test(address)

/** Of a player's markup only its address counts: the rest could do as it likes with the page. */
export function addressInMarkup(html: string | undefined): string | undefined {
  if (!html) return undefined
  const player = new DOMParser().parseFromString(html, 'text/html').querySelector('iframe, video, audio, source, embed')
  const address = player?.getAttribute('src') ?? player?.querySelector('source')?.getAttribute('src')
  // "//films.example" leaves out the scheme.
  const whole = address?.trim().replace(/^\/\//, 'https://')
  return isAllowedAddress(whole, 'frame') ? whole : undefined
}
