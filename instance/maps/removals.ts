import type { Data } from '../core/data'
import type { Place } from '../places/place'
import type { MapLayer, MapZone, Spot } from './layer'
import { isOnLayer } from './plans'
import { spotsOf } from './spots'

/** Whoever had booked it, and nothing else, finds that canceled. */
export function removePlace(id: string, data: Data): void {
  endBookings(data.places.get(id), data)
  data.places.remove(id)
}

/** Its places belong to none from now on. */
export function removeZone(zone: MapZone, data: Data): void {
  for (const { id, spots = [] } of data.places.all().filter(({ floorId }) => floorId === zone.floorId)) {
    if (!spots.some(({ zoneId }) => zoneId === zone.id)) continue
    data.places.change(id, {
      spots: spots.map((spot) => (spot.zoneId === zone.id ? { ...spot, zoneId: undefined } : spot)),
    })
  }
  endBookings(zone, data)
  data.mapZones.remove(zone.id)
}

/** Takes places off their plans. What lies on none any more is gone. */
export function removeSpots(places: Place[], isMeant: (spot: Spot) => boolean, data: Data): void {
  for (const place of places) {
    const spots = spotsOf(place)
    const kept = spots.filter((spot) => !isMeant(spot))
    if (kept.length === 0) removePlace(place.id, data)
    else if (kept.length < spots.length) data.places.change(place.id, { spots: kept })
  }
}

/** With its plans on all floors, and what lies on them. */
export function removeLayer(layer: MapLayer, data: Data): void {
  for (const { id, plans = [] } of data.floors.all()) {
    const kept = plans.filter((plan) => !isOnLayer(layer, plan))
    if (kept.length < plans.length) data.floors.change(id, { plans: kept })
  }
  for (const zone of data.mapZones.all()) if (isOnLayer(layer, zone)) removeZone(zone, data)
  removeSpots(data.places.all(), (spot) => isOnLayer(layer, spot), data)
  for (const theme of data.mapThemes.all()) if (theme.layerId === layer.id) data.mapThemes.remove(theme.id)
  data.mapLayers.remove(layer.id)
}

/** They stay in people's lists, and keep the name of where they were. */
function endBookings({ id, name }: { id: string; name: string }, { bookings }: Data): void {
  const now = new Date().toISOString()
  for (const booking of bookings.all().filter(({ resourceIds }) => resourceIds.includes(id))) {
    const { resourceIds, title = name, endAt, cancelledAt = now } = booking
    if (Date.parse(endAt) <= Date.now()) bookings.change(booking.id, { title })
    else if (resourceIds.length === 1) bookings.change(booking.id, { title, cancelledAt })
    else bookings.change(booking.id, { resourceIds: resourceIds.filter((one) => one !== id) })
  }
}
