import type { Person } from '../organisation/person'
import type { Data } from './data'
import { withLocationsAbove } from './location-tree'

/**
 * Whether somebody has a right, such as "libraries.library.<id>.r". In the rights people have, "#" stands for all
 * that follows, "*" for any one part, and "rw" includes "r".
 */
export const hasRight = ({ rights }: Person, needed: string): boolean =>
  rights.some((right) => covers(right.split('.'), needed.split('.')))

/** Whether somebody administers this location, or one above it. */
export const administers = (person: Person, locationId: string, data: Data): boolean =>
  [locationId, ...withLocationsAbove(locationId, data)].some((id) => hasRight(person, `networks.${id}.#`))

/** The roles that people read out of somebody's rights. */
export function rolesOf({ rights }: Person): { name: string; value: string; networkId?: string }[] {
  return rights.length === 0 ? [{ name: 'User', value: 'user' }] : rights.map(roleOf)
}

function roleOf(right: string) {
  const [area, place] = right.split('.')
  if (area === '#') return { name: 'Account Owner', value: 'accountowner' }
  if (area === 'networks') return { name: 'Location Admin', value: 'networkadmin', networkId: place }
  return area === 'channels' ? { name: 'Publisher', value: 'publisher' } : { name: 'Author', value: 'author' }
}

function covers([part, ...rest]: string[], [wanted, ...others]: string[]): boolean {
  if (part === undefined || wanted === undefined) return part === wanted
  if (part === '#') return true
  const isLetters = rest.length === 0
  return (part === '*' || part === wanted || (isLetters && part.includes(wanted))) && covers(rest, others)
}
