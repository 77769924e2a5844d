import type { MapTheme } from '~/data/maps/map-theme'
import { isPlaceClosed } from '~/data/reservations/places/closed-places'
import { describeShape } from '~/kit/floor-plan/item-shape'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { isDeepEqual } from '~/platform/equality'
import { isZoneWanted, shouldDisplayPoi, shouldDisplayZones } from './display-tests'
import { floorplanHelper, type PlanItem, type PlanRecord } from './items/floorplan-helper'
import { type ReservablePlace, type SearchLookup, getAttendeesToDisplay, isInPerson } from './place-search'
import { type MapPlace, type MapZone, type ViewerFloor, planOf } from './viewer-floor'

/** A place, a zone or a walk on the plan, with the map's own record of it. */
export type ViewerItem = PlanItem<ViewerRecord>

interface ViewerRecord extends PlanRecord {
  floorId: string
  name: string
  poi?: MapPlace | MapZone
  /** How the place is drawn, for the legend. Missing for what has no status. */
  reservableStatus?: string
}

export interface Drawing {
  floor: ViewerFloor
  /** By id. Missing when nobody could say how they stand. */
  places?: ReadonlyMap<string, ReservablePlace>
  search: SearchLookup
  showAttendees: boolean
  showZones: boolean
  /** Zones cover their places while the whole floor is in sight. */
  zoneOnTop: boolean
}

/**
 * All that lies on a floor, from the lowest to the uppermost. What looks as before keeps its record, so that the plan draws
 * only what has changed.
 */
export function drawFloor(drawing: Drawing, before: readonly ViewerItem[]): ViewerItem[] {
  const { floor, zoneOnTop } = drawing
  const places = planOf(floor).pois.flatMap((poi) => drawAlone(() => drawPlace(poi, drawing)))
  const zones = drawZones(drawing)
  const known = new Map(before.map((item) => [item.id, item]))
  return (zoneOnTop ? [...places, ...zones] : [...zones, ...places]).map((item) => {
    const last = known.get(item.id)
    return last && isDeepEqual(last, item) ? last : item
  })
}

/** One odd record doesn't take the others along. */
function drawAlone(draw: () => ViewerItem | undefined): ViewerItem[] {
  try {
    const item = draw()
    return item ? [item] : []
  } catch (failure) {
    console.error('Failed to draw something on a floor.', failure)
    return []
  }
}

const { Inactive } = ReservationEnums.ResourceStatus

function drawPlace(poi: MapPlace, drawing: Drawing): ViewerItem | undefined {
  const { places, search, showAttendees } = drawing
  if (!describeShape(poi.geoJSON) || !shouldDisplayPoi(poi, search)) return undefined
  const item = drawRecord(poi, poi.type ?? '', drawing)
  const place = places?.get(poi.id)
  // Lifts and stairs are there for everybody, unless people can book them too.
  const isLandmark = poi.type?.toLowerCase() === 'poi' && !place?.isReservable
  if (!places || isLandmark) return item
  // While people filter by status, whatever the search left out has another one.
  if (!place && hasStatusFilter(search)) return undefined

  const status =
    place?.isReservable && place.reservableStatus && !isPlaceClosed(place) ? place.reservableStatus : Inactive
  const people = place && showAttendees ? getAttendeesToDisplay(place, search).filter(isInPerson) : []
  if (people.length > 0) {
    // The first way to draw plans has room for one face, which takes the place of the name.
    const isFirst = floorplanHelper.getVersion() === 1
    item.attendeesToDisplay = isFirst ? 1 : 3
    item.avatars = people.slice(0, item.attendeesToDisplay).map(({ name, thumbnail }) => ({ name, photo: thumbnail }))
  }
  floorplanHelper.setReservableStatusStyle(item, status, optionsOf(drawing))
  if (item.avatars && floorplanHelper.getVersion() === 1) item.style = { ...item.style, showLabel: false }
  item.reservableStatus = status
  return item
}

const hasStatusFilter = (search: SearchLookup) => Boolean(search.get('reservablestatus'))

/** Those within others lie on top of them. */
function drawZones(drawing: Drawing): ViewerItem[] {
  const { floor, search, showZones } = drawing
  if (!showZones || !shouldDisplayZones(search)) return []
  return planOf(floor)
    .zones.filter((zone) => describeShape(zone.geoJSON) && isZoneWanted(zone, search))
    .toSorted((one, other) => spreadOf(other) - spreadOf(one))
    .flatMap((zone) => drawAlone(() => drawRecord(zone, 'Zone', drawing)))
}

function spreadOf({ geoJSON }: MapZone): number {
  const { l, r, t, b } = describeShape(geoJSON)?.boundary ?? { l: 0, r: 0, t: 0, b: 0 }
  return (r - l) * (b - t)
}

function drawRecord(record: MapPlace | MapZone, type: string, drawing: Drawing): ViewerItem {
  const { id, name = '', style, geoJSON } = record
  const subType = 'subType' in record ? record.subType : undefined
  const sensorReadings = 'sensorReadings' in record ? record.sensorReadings : undefined
  const { floor } = drawing
  return floorplanHelper.generateFpeItem<ViewerRecord>(
    { id, name, type, subType, style, geoJSON, sensorReadings, floorId: floor.id, clickable: true, poi: record },
    optionsOf(drawing),
  )
}

const optionsOf = ({ floor, zoneOnTop }: Drawing) => {
  const plan = planOf(floor)
  const theme: MapTheme | undefined = plan.theme
  return { floor: plan, theme, fpeVersion: floorplanHelper.getVersion(), minimal: !zoneOnTop }
}
