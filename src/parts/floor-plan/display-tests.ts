import type { SearchLookup } from './place-search'
import type { MapPlace, MapZone } from './viewer-floor'

/** Whether a place of the map passes the filters of the last search. Without one, all do. */
export function shouldDisplayPoi(place: MapPlace, search: SearchLookup): boolean {
  const type = place.type?.toLowerCase()
  if (!type) {
    console.warn('Invalid POI in shouldDisplay')
    return false
  }
  // What nobody can book helps people to find their way.
  if (search.size === 0 || type === 'poi') return true
  const types = listOf(search, 'types')
  const subTypes = listOf(search, 'subtypes')
  const zones = listOf(search, 'zoneids')
  const least = Number(search.get('mincapacity'))
  const capacity = Number(place.metadata?.capacity)
  return (
    (types.length === 0 || types.includes(type)) &&
    (subTypes.length === 0 || subTypes.includes(place.subType?.toLowerCase() ?? '')) &&
    (zones.length === 0 || zones.includes(place.zoneId?.toLowerCase() ?? '')) &&
    containsFacilities(place, listOf(search, 'facilities')) &&
    !(capacity > 0 && capacity < least)
  )
}

const containsFacilities = ({ facilities = [] }: MapPlace, wanted: readonly string[]): boolean =>
  wanted.every((type) => facilities.some((facility) => facility.type.toLowerCase() === type))

/** People who look for one kind of place need no zones. */
export function shouldDisplayZones(search: SearchLookup): boolean {
  const types = listOf(search, 'types')
  return types.length !== 1 || types.includes('zone')
}

export function isZoneWanted({ id }: MapZone, search: SearchLookup): boolean {
  const zones = listOf(search, 'zoneids')
  return zones.length === 0 || zones.includes(id.toLowerCase())
}

/** Filters come as lists, or as texts with commas. */
function listOf(search: SearchLookup, key: string): string[] {
  const value = search.get(key)
  const list = Array.isArray(value) ? value.map(String) : typeof value === 'string' ? value.split(',') : []
  return list.filter(Boolean).map((one) => one.toLowerCase())
}
