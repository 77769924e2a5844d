import type { Environment } from '~/platform/environment'
import { apiPath } from '~/platform/requests/api-path'
import type { Data } from './data'

declare module './data' {
  interface Settings {
    /** Of an organisation that has a name for each of its servers. Most have one server for everything. */
    hostNames: HostNames
  }
}

interface HostNames {
  /** Where people open the client. */
  pages: string
  /** The organisation's own domain, with which links for others begin. The client is there too. */
  links: string
  api: string
  uploads: string
}

/** Where clients reach an instance, for addresses in answers. */
export interface Addresses {
  /** The client's, and that of the instance's own pages and pictures. */
  origin: string
  /** Of all services, ending in "/". */
  apiUrl: string
  /** Of those for files on their way. */
  uploadsUrl: string
  /** Empty where links for others begin like the client's own address. */
  customDomainUrl: string
}

type Settled = Pick<Data, 'settings'>

/** Whoever comes by another name, such as a phone in the same network, finds everything there. */
const namesAt = ({ hostname }: URL, { settings: { hostNames } }: Settled) =>
  hostNames && Object.values(hostNames).includes(hostname) ? hostNames : undefined

export function addressesFor(request: string, data: Settled): Addresses {
  const url = new URL(request)
  const names = namesAt(url, data)
  const originOf = (hostname: string) => Object.assign(new URL(url.origin), { hostname }).origin
  const origin = originOf(names && url.hostname !== names.links ? names.pages : url.hostname)
  return {
    origin,
    apiUrl: (names ? originOf(names.api) : origin) + apiPath,
    uploadsUrl: (names ? originOf(names.uploads) : origin) + apiPath,
    customDomainUrl: names ? originOf(names.links) : '',
  }
}

/** What the client that is opened there has to know from its `config.json`. */
export function configurationFor(request: string, data: Settled): Partial<Environment> {
  const { origin, apiUrl } = addressesFor(request, data)
  const api = new URL(apiUrl).origin
  return api === origin ? {} : { apiUrl: api }
}

/** Whether it can be opened at this address. */
export function hasClientAt(request: string, data: Settled): boolean {
  const url = new URL(request)
  const names = namesAt(url, data)
  return !names || [names.pages, names.links].includes(url.hostname)
}

/** Browsers ask for these two where the page is, since the login's cookies are there. */
const servicesBesidePages = ['authentication/credentialsdomain', 'authorization/jwt/core/me']

/** Whether the server with this name has what is asked for. */
export function isAnsweredAt(request: string, data: Settled): boolean {
  const url = new URL(request)
  const names = namesAt(url, data)
  if (!names) return true
  const service = url.pathname.startsWith(apiPath) ? url.pathname.slice(apiPath.length) : undefined
  if (url.hostname === names.api) return service !== undefined
  if (url.hostname === names.uploads) return service?.startsWith('workspace/') === true
  return service === undefined || servicesBesidePages.includes(service)
}
