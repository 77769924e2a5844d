import type { OpenCall } from './service'

/** Two names for this machine, which are two sites to a browser. */
const otherNames: Record<string, string> = { '127.0.0.1': 'localhost', localhost: '127.0.0.1' }

/** The address of a page of the demo itself that comes from another origin than the client, as outside pages do. */
export function atOtherOrigin(path: string, { origin }: Pick<OpenCall, 'origin'>): string {
  const url = new URL(path, origin)
  url.hostname = otherNames[url.hostname] ?? url.hostname
  return url.href
}
