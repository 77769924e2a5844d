/**
 * Whether a right that somebody has covers one that is needed.
 *
 * Both are texts such as "<account>.network.<location>.channels.channel.<id>.rw": whose account, in which locations,
 * and what may be done there. "*" stands for any one segment, "#" for all that follows, and "rwd" includes "rw" and
 * "r". A right that names no location holds in all of them, unless the needed one insists on it.
 */
export function validateSinglePermission(
  userPermission: string,
  requiredPermission: string,
  { isLocationRequired = false } = {},
): boolean {
  if (userPermission === '#.#') return true
  const own = partsOf(userPermission)
  const required = partsOf(requiredPermission)
  if (!isSameSegment(own.account, required.account)) return false
  if (userPermission === `${own.account}.#`) return true
  return (
    compareNetworkSegment(own.locations, required.locations, isLocationRequired) &&
    validateActionSegment(own.action, required.action)
  )
}

interface Parts {
  account: string
  locations: string[]
  action: string[]
}

/** Some people have hundreds of rights, and are asked about each of thousands of locations. */
const known = new Map<string, Parts>()

function partsOf(permission: string): Parts {
  const parts = known.get(permission) ?? {
    account: extractAccountSegment(permission),
    locations: extractNetworkSegment(permission),
    action: extractAction(permission),
  }
  known.set(permission, parts)
  return parts
}

export const extractAccountSegment = (permission: string): string => permission.split('.', 1)[0] ?? ''

const isSameSegment = (one: string, other: string): boolean => one === other || one === '*' || other === '*'

const locationSegment = /(?<=\.)network\.([^.]+)\.?/g

const extractNetworkSegment = (permission: string): string[] =>
  [...permission.matchAll(locationSegment)].map(([, id = '']) => id)

function compareNetworkSegment(ids: string[] = [], requiredIds: string[] = [], isRequired: boolean): boolean {
  if (ids.length === 0 || requiredIds.length === 0) return !isRequired
  return requiredIds.some((requiredId) => ids.some((id) => isSameSegment(id, requiredId)))
}

/** What may be done, without whose account and in which locations. */
const extractAction = (permission: string): string[] => permission.replaceAll(locationSegment, '').split('.').slice(1)

function validateActionSegment(segments: string[], required: string[]): boolean {
  for (const [index, segment] of segments.entries()) {
    const needed = required[index]
    if (needed === undefined) return false
    if (segment === '#') return true
    if (isSameSegment(segment, needed)) continue
    return index === segments.length - 1 && segment.includes(needed)
  }
  return segments.length === required.length
}
