import { isItemInside, measureArea } from '~/kit/floor-plan/editing/plan-geometry'
import { isDeepEqual } from '~/platform/equality'
import type { EditedPoi, EditedZone } from './edited-floor'
import { indexById } from './edited-list'

export interface PlanItems {
  pois: readonly EditedPoi[]
  zones: readonly EditedZone[]
}

/** Whether somebody has chosen the zone by hand. Then it stays, wherever the place lies. */
export const isZoneManual = ({ assignment }: Pick<EditedPoi, 'assignment'>): boolean => assignment?.zone === 'Manual'

/**
 * The places, each with the zone that it belongs to now: the smallest that holds its middle. `stored` is how places and
 * zones stood when they were stored together. Where neither the place nor an outline around it has changed since, its zone
 * stays as it was, or a new name for one zone would save places that nobody has touched.
 */
export function setPOIZones(stored: PlanItems, now: PlanItems): readonly EditedPoi[] {
  const storedPois = indexById(stored.pois)
  const [earlier, zones] = [indexById(stored.zones), indexById(now.zones)]
  const redrawn = new Set(
    [...new Set([...earlier.keys(), ...zones.keys()])].filter((id) => !isSameShape(earlier.get(id), zones.get(id))),
  )
  const redrawnZones = [...redrawn].flatMap((id) => [earlier.get(id) ?? [], zones.get(id) ?? []].flat())
  let fromSmall: EditedZone[] | undefined

  function findZoneId(poi: EditedPoi, was: EditedPoi | undefined): string | null {
    if (isZoneManual(poi)) return poi.zoneId || null
    const isAsStored =
      was &&
      !isZoneManual(was) &&
      isSameShape(was, poi) &&
      !redrawn.has(was.zoneId ?? '') &&
      !redrawnZones.some((zone) => isItemInside(zone, poi))
    if (isAsStored) return was.zoneId || null
    fromSmall ??= now.zones.toSorted((one, other) => measureArea(one.geoJSON) - measureArea(other.geoJSON))
    return fromSmall.find((zone) => isItemInside(zone, poi))?.id ?? null
  }

  function findZoneName(zoneId: string | null, was: EditedPoi | undefined): string {
    if (!zoneId) return ''
    const name = zones.get(zoneId)?.name
    const isAsStored = was?.zoneId === zoneId && (name === undefined || name === earlier.get(zoneId)?.name)
    return (isAsStored ? was.zoneName : name) ?? ''
  }

  return now.pois.map((poi) => {
    const was = storedPois.get(poi.id)
    const zoneId = findZoneId(poi, was)
    const zoneName = findZoneName(zoneId, was)
    return zoneId === (poi.zoneId || null) && zoneName === (poi.zoneName ?? '') ? poi : { ...poi, zoneId, zoneName }
  })
}

type Drawn = Pick<EditedPoi, 'geoJSON'> | undefined

const isSameShape = (one: Drawn, other: Drawn) => isDeepEqual(one?.geoJSON?.geometry, other?.geoJSON?.geometry)
