/*
 * Turns the cells of one row into the record that is sent to the server. `writePlace` has each
 * cell read by its own function, where undefined means that the row says nothing, and then keeps
 * only what differs from the place as it is now. For a new place there is nothing to compare with,
 * so all that was said goes out. Calendars are handled apart, because they can also be taken away
 * and depend on a feature.
 */
import type { UpsertedResource } from '~/data/reservations/places/resource-administration-client'
import type { Facility, Resource, ServerResource } from '~/data/reservations/places/resource'
import { findChangedFields } from '~/platform/changes'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { featureService } from '~/platform/features/feature-service'
import { bareId } from '~/platform/guids'
import { readKind } from './place-kind-cells'
import { type PlaceCells, writeAmenities } from './workbook-columns'

/** Where new places go of which the workbook doesn't say it. */
export interface PlaceSite {
  networkId?: string
  floorId?: string
}

/** What a row makes of the place as it is now, or a new one. Of a place that is there, its name and what differs. */
export function writePlace(cells: PlaceCells, place: Resource | undefined, site: PlaceSite): UpsertedResource {
  // From here on it is `subType`, as in the stored place, so that the two can be compared.
  const { type, subtype: subType } = readKind(cells, place)
  const wanted: Partial<ServerResource> = {
    name: cells.name,
    description: cells.description,
    type,
    subType,
    status: readStatus(cells.status),
    capacity: readPeopleCount(cells.capacity),
    isReservable: readYesOrNo(cells.reservable),
    facilities: readAmenities(cells.amenities, place?.facilities),
    ...readSite(cells, site),
  }
  // An empty cell therefore never clears a field. A capacity of 0 and a `false` do stay.
  const said: Partial<ServerResource> = Object.fromEntries(
    Object.entries(wanted).filter(([, value]) => value !== undefined && value !== ''),
  )
  // The record to send spells it `subtype`, unlike the stored place, so it is renamed after the
  // comparison.
  const { subType: subtype, ...changed } = place ? findChangedFields<Partial<ServerResource>>(place, said) : said
  const changes = { ...changed, ...(subtype && { subtype }), ...readCalendar(cells, place) }
  // If nothing differs, only the id is left, by which `createChunk` knows that it needn't send the
  // record. The present name comes before the changes, so that a new one from the row wins.
  return {
    ...(cells.id && { id: bareId(cells.id) }),
    // Servers want it with every change.
    ...(place && Object.keys(changes).length > 0 && { name: place.name }),
    ...changes,
  }
}

/**
 * Gives back the server's spelling, "Active" for "ACTIVE", and undefined for other words.
 */
export const readStatus = (text = ''): string | undefined =>
  ['Active', 'Inactive', 'Inherit'].find((status) => status.toLowerCase() === text.toLowerCase())

/**
 * Digits only: "0" gives 0, while "", "-1" and "2.5" give undefined.
 */
export const readPeopleCount = (text = ''): number | undefined => (/^\d+$/.test(text) ? Number(text) : undefined)

export function readYesOrNo(text = ''): boolean | undefined {
  const word = text.toLowerCase()
  if (['true', 'yes', '1'].includes(word)) return true
  return ['false', 'no', '0'].includes(word) ? false : undefined
}

/** Those that are there already keep what else is known of them. */
function readAmenities(text: string | undefined, present: readonly Facility[] = []) {
  // The same text as an export would write means no change.
  if (!text || text === writeAmenities(present)) return undefined
  const names = text.split(',').flatMap((name) => name.trim() || [])
  // The cell is the whole list: with "whiteboard, Projector", a present Whiteboard stays as it is,
  // Projector is added, and the others go.
  return names.map(
    (name) => present.find(({ type }) => type.toLowerCase() === name.toLowerCase()) ?? { type: name, metadata: [] },
  )
}

function readSite({ id, networkId, floorId }: PlaceCells, site: PlaceSite): PlaceSite {
  // All or nothing: a row that names just a location doesn't get the floor of the site, which may
  // be elsewhere.
  if (!id && !networkId && !floorId) return site
  return { networkId: networkId && bareId(networkId), floorId: floorId && bareId(floorId) }
}

export const hasOutsideCalendars = (): boolean =>
  featureService.isFeatureOn(PlatformEnums.Features.ReservationHybridCalendar)

const { Provider } = ReservationEnums.CalendarProviderSource

/** Only where bookings may be kept elsewhere. What a provider brings keeps its calendar. */
function readCalendar(
  { calendarSource = '', providerId = '', providerCalendarId = '' }: PlaceCells,
  place: Resource | undefined,
): Pick<UpsertedResource, 'provider' | 'providerCalendar'> {
  const present = place?.providerCalendar
  if (!hasOutsideCalendars() || (place?.provider?.id && !present)) return {}
  // Another source, if named, takes a present calendar away. An empty cell leaves it.
  if (calendarSource.toLowerCase() !== Provider) {
    return calendarSource && present ? { provider: null, providerCalendar: null } : {}
  }
  const id = bareId(providerId)
  const isSame = present?.calendarId === providerCalendarId && place?.provider?.id.toLowerCase() === id
  // The same calendar must not count as a change, or the row would be sent for nothing.
  return isSame ? {} : { provider: { id }, providerCalendar: { calendarId: providerCalendarId } }
}
