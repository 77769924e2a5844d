/** An address taken apart, as it is written: nothing is decoded. Of a console address, "#!/…" is the route. */
export interface UrlInfo {
  href: string
  /** "https:" */
  protocol: string
  /** "https://" */
  fullProtocol: string
  /** With its port. */
  host: string
  hostname: string
  port?: string
  origin: string
  /** Without the route. */
  pathname: string
  /** The route, from "#" on, without its query. */
  hashPath: string
  /** From the first "?" on, to the end. */
  search: string
  /** The route with its query; empty without a route. */
  hash: string
  /** `pathname` and `hashPath`. */
  path: string
  /** `path` and `search`. */
  fullPath: string
  /** A name that stands there several times has a list. */
  params: Record<string, string | string[]>
}

export const createDefaultUrlInfo = (address?: string | null): UrlInfo => ({
  href: address ?? '',
  protocol: '',
  fullProtocol: '',
  host: '',
  hostname: '',
  origin: '',
  pathname: '',
  hashPath: '',
  search: '',
  hash: '',
  path: '',
  fullPath: '',
  params: {},
})

export function getUrlInfo(address: string | null | undefined): UrlInfo {
  if (!address) return createDefaultUrlInfo(address)
  const [, scheme, host = '', way] = /^(?:([^/?#]*?):\/\/)?([^/]*)(?:\/(.*))?$/s.exec(address) ?? []
  const fullProtocol = scheme === undefined ? '' : `${scheme}://`
  const [hostname = '', port = ''] = host.split(':')
  const site = {
    ...createDefaultUrlInfo(address),
    protocol: scheme === undefined ? '' : `${scheme}:`,
    fullProtocol,
    host,
    hostname,
    port,
    origin: fullProtocol + host,
  }
  if (way === undefined) return site

  const [, beforeRoute = '', hashPath = '', search = ''] = /^([^?#]*)(#[^?]*)?(\?.*)?$/s.exec(way) ?? []
  const path = `/${beforeRoute}${hashPath}`
  return {
    ...site,
    pathname: `/${beforeRoute}`,
    hashPath,
    search,
    hash: hashPath && hashPath + search,
    path,
    fullPath: path + search,
    params: convertSearchToParams(search),
  }
}

/** Takes the query with its "?". Pieces without a "=" are left out. */
export function convertSearchToParams(search: string): UrlInfo['params'] {
  const params = new Map<string, string | string[]>()
  for (const piece of search.slice(1).split('&')) {
    const end = piece.indexOf('=')
    if (end < 0) continue
    const [name, value] = [piece.slice(0, end), piece.slice(end + 1)]
    const known = params.get(name)
    params.set(name, known ? [known, value].flat() : value)
  }
  return Object.fromEntries(params)
}

/** What follows the host in an address: path, route and query. */
export function getRelativePath(address: string, hostname: string): string {
  const rest = address.slice(address.indexOf(hostname) + hostname.length).replace(/^:\d+/, '')
  return rest.startsWith('/') ? rest : `/${rest}`
}

/** An address without its origin. A text that isn't a whole address stays as it is. */
export const getRelativeUrlPath = (text: string): string =>
  URL.canParse(text) ? text.replace(new URL(text).origin, '') : text
