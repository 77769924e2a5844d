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
  const [account, requiredAccount] = [extractAccountSegment(userPermission), extractAccountSegment(requiredPermission)]
  if (!isSameSegment(account, requiredAccount)) return false
  if (userPermission === `${account}.#`) return true

  const [locations, requiredLocations] = [userPermission, requiredPermission].map(extractNetworkSegment)
  return (
    compareNetworkSegment(locations, requiredLocations, isLocationRequired) &&
    validateActionSegment(extractAction(userPermission), extractAction(requiredPermission))
  )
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
