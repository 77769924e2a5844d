import type { Person } from '../core/person'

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
