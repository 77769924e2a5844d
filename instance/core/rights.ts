import type { Person } from './person'

/** The right of those who look after the whole portal, with all accounts. */
export const wholePortal = '#.#'

/**
 * Whether somebody has a right, such as "libraries.library.<id>.r". In the rights people have, "#" stands for all
 * that follows, "*" for any one part, and "rw" includes "r". "network.<id>." in front limits a right to one location: it
 * is no good for what names none.
 */
export const hasRight = ({ rights }: Pick<Person, 'rights'>, needed: string): boolean =>
  rights.some((right) => {
    const [own, wanted] = [splitRight(right), splitRight(needed)]
    const isThere = !own.locationId || own.locationId === '*' || own.locationId === wanted.locationId
    return isThere && covers(own.parts, wanted.parts)
  })

/** "network.7.channels.#" as the location "7" and the parts behind it. */
export function splitRight(right: string): { locationId?: string; parts: string[] } {
  const [, locationId, rest = right] = /^network\.([^.]+)\.(.+)$/.exec(right) ?? []
  return { locationId, parts: rest.split('.') }
}

export function covers([part, ...rest]: string[], [wanted, ...others]: string[]): boolean {
  if (part === undefined || wanted === undefined) return part === wanted
  if (part === '#') return true
  const isLetters = rest.length === 0
  return (part === '*' || part === wanted || (isLetters && part.includes(wanted))) && covers(rest, others)
}
