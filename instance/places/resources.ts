import type { PlacePermission, ServerResource } from '~/data/reservations/places/resource'
import type { ReservationRule } from '~/data/reservations/rules/reservation-rule'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { isOfSameAccount } from '../core/accounts'
import type { Data } from '../core/data'
import type { Call } from '../core/service'
import { omit, pick } from '../core/table'
import { showBuilding } from '../maps/buildings'
import { showFloor } from '../maps/floors'
import { showPOI } from '../maps/places'
import { showZone } from '../maps/zones'
import { showUser } from '../people/users'
import { reservationConfigurationOf } from '../reservations/reservation-configuration'
import { isConciergeOf, manages } from '../reservations/rights'
import { readingsAt } from '../sensors/readings'
import { showUserGroup } from '../user-groups/user-groups'
import { bookingSettings } from './booking-settings'
import { inheritedPeople, isPlaceOpenTo } from './named-people'
import * as resources from './resource'
import type { Resource } from './resource'
import { inheritedRules } from './rules'

const { ResourceStatus, ResourceType } = ReservationEnums
/** Stands for what isn't there. */
const { Empty } = RAZEnums.Guid

/** Everything of the account that can be booked, or holds what can, as far as it is open to somebody or in their care. */
export const resourcesFor = (call: Call): Resource[] =>
  [...resources.resourcesIn(call.data).values()].filter(
    (resource) =>
      isOfSameAccount(resource, call.me) &&
      (isPlaceOpenTo(call.me, resource, call.data) ||
        manages(call.me, resource, call.data) ||
        isConciergeOf(resource, call)),
  )

export function showResource(resource: Resource, call: Call): ServerResource {
  const { data, me, query } = call
  const { id, name, description, type, subType, locationId, floorId, zoneId, updatedAt } = resource
  const networkId = locationId ?? (type === 'Floor' ? resource.holderId : id)
  const isManaged = manages(me, resource, data)
  return {
    ...omit(pick(resource, bookingSettings), permissionLists),
    // Rooms that follow no calendar have one without an id.
    providerCalendar: resource.providerCalendar ?? (type === ResourceType.Room ? { calendarId: undefined } : undefined),
    ...(isManaged && showPeople(resource, call)),
    id,
    name,
    description,
    type,
    subType,
    networkId: networkId ?? Empty,
    networkName: data.locations.find(networkId)?.name,
    floorId: floorId ?? Empty,
    floorName: data.floors.find(floorId)?.name,
    zoneId: zoneId ?? Empty,
    facilities: resource.facilities ?? [],
    isReservable: resources.isReservable(resource),
    currentStatus: resources.isInUse(resource, data) ? 'Active' : ResourceStatus.Inactive,
    currentTimeZone: resources.timeZoneOf(resource, data),
    reservationRules: showRules(resource.reservationRules ?? [], isManaged),
    inheritedReservationRules: showRules(inheritedRules(resource, me, data), isManaged),
    ...inheritedSettings(resource, data),
    ...(type === ResourceType.Building && {
      reservableResourceCount: resources.placesIn(resource, data).filter(resources.isReservable).length,
    }),
    ...(query.populatenetworkancestors === 'true' && { ancestors: locationsAbove(resource, data) }),
    ...(query.includesourceobject === 'true' && { sourceObject: showOnMap(resource, call) }),
    ...(query.includehealthinfo === 'true' && { sensorReadings: readingsAt(id, data) }),
    updatedAt,
  }
}

/** The passcode for guests is for those who look after the place. */
const showRules = (rules: ReservationRule[], isManaged: boolean) =>
  isManaged ? rules : rules.map((rule) => ({ ...rule, value: { ...rule.value, passcode: undefined } }))

const permissionLists = ['accessControlPermissions', 'managementPermissions'] as const

/** Who is named for a place, and above it, is for those who look after it. */
function showPeople(resource: Resource, call: Call): Partial<ServerResource> {
  const show = (people: readonly PlacePermission[] = []) =>
    people.map((entry): PlacePermission => {
      const [person, group] = [call.data.people.find(entry.targetId), call.data.userGroups.find(entry.targetId)]
      return {
        ...entry,
        ...(person && { user: showUser(person, call) }),
        ...(group && { userGroup: showUserGroup(group, call) }),
      }
    })
  return {
    accessControlPermissions: show(resource.accessControlPermissions),
    inheritedAccessControlPermissions: show(inheritedPeople('accessControl', resource, call.data)),
    managementPermissions: show(resource.managementPermissions),
    inheritedManagementPermissions: show(inheritedPeople('management', resource, call.data)),
  }
}

function inheritedSettings(resource: Resource, data: Data): Partial<ServerResource> {
  const holder = resources.findResource(resource.holderId, data)
  return {
    inheritedOfficeHourConfiguration: resources.officeHoursOf(holder, data),
    officeHourConfiguration: resource.officeHourConfiguration ?? { type: 'Inherit' },
    inheritedDefaultSensitivity: resources.sensitivityOf(holder, data),
    qrCodeSettings: resource.qrCodeSettings ?? 'Inherit',
    currentQRCodeSettings: hasCode(resource, holder, data) ? 'Reservation' : 'Disabled',
  }
}

const { AlwaysEnabled, AlwaysDisabled, DefaultDisabled } = ReservationEnums.ResourceQRCode

/** The account may settle it for all places. Otherwise the place does, or the nearest above it. */
function hasCode(resource: Resource, holder: Resource | undefined, data: Data): boolean {
  const forAll = reservationConfigurationOf(resource, data).resourceQRCode
  if (forAll === AlwaysEnabled || forAll === AlwaysDisabled) return forAll === AlwaysEnabled
  const own = resource.qrCodeSettings === 'Inherit' ? undefined : resource.qrCodeSettings
  const above = resources.nearest(
    holder,
    ({ qrCodeResourcesSettings: below }) => (below === 'Inherit' ? undefined : below),
    data,
  )
  return (own ?? above ?? (forAll === DefaultDisabled ? 'Disabled' : 'Reservation')) !== 'Disabled'
}

/** From the nearest on. */
const locationsAbove = (resource: Resource, data: Data) =>
  resources.holdersOf(resource, data).flatMap(({ id, name }) => {
    const location = data.locations.find(id)
    return location ? [{ name, subType: location.type }] : []
  })

/** Its record on the maps. */
function showOnMap({ id }: Resource, call: Call): ServerResource['sourceObject'] {
  const { floors, locations, mapZones, places } = call.data
  const [location, floor, zone, place] = [locations.find(id), floors.find(id), mapZones.find(id), places.find(id)]
  if (place) return showPOI(place, call)
  if (zone) return showZone(zone, call)
  return floor ? showFloor(floor, call) : location && showBuilding(location, call)
}
