import type { LocationConfig, LocationServices } from '@uirouter/core'
import { leadsToScreen, newPlace } from './places'

/**
 * The part of the address behind "#!". Written with `pushState`, so that a move inside the client isn't taken for a
 * new address that somebody typed.
 */
const read = () => {
  const behind = window.location.href.split('#!')[1] ?? ''
  const [beforeHash = '', ...hash] = behind.split('#')
  const [path = '', ...search] = beforeHash.split('?')
  return { path, search: search.join('?'), hash: hash.join('#'), whole: behind }
}

function readSearch(search: string): Record<string, string | string[]> {
  const values: Record<string, string | string[]> = {}
  for (const pair of search.split('&').filter(Boolean)) {
    const [key = '', ...rest] = pair.split('=')
    const value = wellFormed(rest.join('=').replaceAll('+', '%20'))
    const earlier = values[key]
    values[key] = earlier === undefined ? value : [earlier, value].flat()
  }
  return values
}

/** The router decodes values itself, and breaks on one that was mangled on its way. */
function wellFormed(encoded: string): string {
  try {
    decodeURIComponent(encoded)
    return encoded
  } catch {
    return encoded.replaceAll('%', '%25')
  }
}

export function createLocation(): LocationServices {
  const listeners = new Set<(event: Event) => void>()
  const announce = (event: Event) => listeners.forEach((listener) => listener(event))
  const onMove = (event: PopStateEvent) => {
    if (leadsToScreen()) announce(event)
  }
  window.addEventListener('popstate', onMove)

  return {
    path: () => wellFormed(read().path),
    search: () => readSearch(read().search),
    hash: () => wellFormed(read().hash),
    url(next?: string, replace?: boolean): string {
      if (next !== undefined && next !== read().whole) {
        const target = `${window.location.pathname}${window.location.search}#!${next}`
        if (replace) window.history.replaceState(window.history.state, '', target)
        else window.history.pushState(newPlace(), '', target)
        // The browser tells of no move of our own, but a rule that leads elsewhere counts on hearing of it.
        announce(new Event('popstate'))
      }
      return read().whole
    },
    onChange(listener) {
      listeners.add(listener)
      return () => listeners.delete(listener)
    },
    dispose: () => window.removeEventListener('popstate', onMove),
  }
}

export const locationConfig: LocationConfig = {
  port: () => Number(window.location.port),
  protocol: () => window.location.protocol.replace(':', ''),
  host: () => window.location.hostname,
  baseHref: () => window.location.pathname,
  html5Mode: () => false,
  hashPrefix: () => '!',
  dispose: () => {},
}
