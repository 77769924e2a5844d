import type { Person } from '../core/person'
import { splitRight } from '../core/rights'

/** The roles that people read out of somebody's rights. */
export function rolesOf({ rights }: Pick<Person, 'rights'>): { name: string; value: string; networkId?: string }[] {
  return rights.length === 0 ? [{ name: 'User', value: 'user' }] : rights.map(roleOf)
}

/** "networkadmin", for "NetworkAdmin" and for "Network Administrator". */
export const keyOfRole = (name: string): string =>
  name.toLowerCase().replaceAll(/\s/g, '').replace('administrator', 'admin')

function roleOf(right: string) {
  const [area, place] = splitRight(right).parts
  if (area === '#') return { name: 'Account Owner', value: 'accountowner' }
  if (area === 'networks') return { name: 'Location Admin', value: 'networkadmin', networkId: place }
  return area === 'channels' ? { name: 'Publisher', value: 'publisher' } : { name: 'Author', value: 'author' }
}
