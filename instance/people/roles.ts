import type { WrittenRole } from '~/data/users/written-user'
import type { Data } from '../core/data'
import type { Person } from '../core/person'
import { Refusal } from '../core/refusal'
import { wholePortal, hasRight, splitRight } from '../core/rights'
import type { Call, Operation, Operations } from '../core/service'
import { administers } from '../locations/location-tree'

interface Role {
  name: string
  value: string
  /** Where it counts. */
  networkId?: string
}

/** The roles that people read out of somebody's rights. */
export function rolesOf({ rights }: Pick<Person, 'rights'>): Role[] {
  if (rights.length === 0) return [{ name: 'User', value: 'user' }]
  const roles = rights.map(roleOf)
  return roles.filter((role, index) => roles.findIndex((one) => isSameRole(one, role)) === index)
}

/** "networkadmin", for "NetworkAdmin" and for "Network Administrator". */
export const keyOfRole = (name: string): string =>
  name.toLowerCase().replaceAll(/\s/g, '').replace('administrator', 'admin')

/**
 * What somebody may do who has these roles from now on. Behind a role that stays there may be finer rights than it has
 * usually, and they stay too. Nobody gives or takes more than they have themselves.
 */
export function rightsFor(roles: readonly WrittenRole[], before: string[], call: Pick<Call, 'me' | 'data'>): string[] {
  const wanted = roles.map(({ name, networkId }) => ({ name, value: keyOfRole(name), networkId }))
  const kept = before.filter((right) => wanted.some((role) => isSameRole(role, roleOf(right))))
  const added = wanted
    .filter((role) => !before.some((right) => isSameRole(role, roleOf(right))))
    .flatMap((role) => usualRights(role, call))
  const taken = before.filter((right) => !kept.includes(right))
  insistOnRights([...added, ...taken], call)
  return [...new Set([...kept, ...added])]
}

/** Refuses whoever looks after no location at all. */
export function insistOnAdministrator({ rights }: Pick<Person, 'rights'>): void {
  if (!rights.some((right) => right === '#' || right.startsWith('networks.'))) throw new Refusal(403)
}

/** The same operations, for them alone. */
export const forAdministrators = (operations: Operations): Operations =>
  Object.fromEntries(
    Object.entries(operations).map(([route, operation]): [string, Operation] => [
      route,
      (call) => {
        insistOnAdministrator(call.me)
        return operation(call)
      },
    ]),
  )

export function insistOnRights(rights: readonly string[], { me, data }: Pick<Call, 'me' | 'data'>): void {
  if (!rights.every((right) => mayGive(right, me, data)))
    throw new Refusal(403, 'Nobody can give or take rights that they don’t have themselves.')
}

/** Whoever administers a location decides who does so there too, and who publishes. */
function mayGive(right: string, me: Person, data: Data): boolean {
  if (right === wholePortal) return me.rights.includes(wholePortal)
  const [, locationId] = /^networks?\.([^.]+)\./.exec(right) ?? []
  return hasRight(me, right) || (locationId !== undefined && administers(me, locationId, data))
}

function usualRights({ value, networkId }: Role, { me }: Pick<Call, 'me'>): string[] {
  if (value === 'portaladmin') return [wholePortal]
  if (value === 'accountowner') return ['#']
  if (value === 'networkadmin' && networkId) return [`networks.${networkId}.#`]
  if (value === 'publisher') return [`network.${networkId ?? '*'}.channels.#`]
  if (value === 'author') return ownLibraries(me)
  if (value === 'viewer' || value === 'user') return []
  throw new Refusal(403, 'Nobody here can give this role.')
}

/** Authors write wherever the person does who makes them one. */
function ownLibraries(me: Person): string[] {
  if (hasRight(me, 'libraries.library.*.rw')) return ['libraries.library.*.rw']
  const own = me.rights.filter((right) => /^libraries\.library\..+\.rw/.test(right))
  if (own.length === 0) throw new Refusal(403, 'Only authors can make somebody an author.')
  return own
}

const isSameRole = (one: Role, other: Role) =>
  one.value === other.value && (one.networkId ?? '') === (other.networkId ?? '')

function roleOf(right: string): Role {
  if (right === wholePortal) return { name: 'Portal Admin', value: 'portaladmin' }
  const { locationId, parts } = splitRight(right)
  const [area, place] = parts
  if (area === '#') return { name: 'Account Owner', value: 'accountowner' }
  if (area === 'networks') return { name: 'Location Admin', value: 'networkadmin', networkId: place }
  if (area !== 'channels') return { name: 'Author', value: 'author' }
  return { name: 'Publisher', value: 'publisher', ...(locationId && locationId !== '*' && { networkId: locationId }) }
}
