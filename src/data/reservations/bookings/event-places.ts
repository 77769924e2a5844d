/*
 * Works out which places of a booking somebody can check in at, which are confirmed, and where one
 * attendee sits. The functions read what they are given and return new lists and objects, leaving
 * the places themselves unchanged. The look-up of a seat adds the labels from
 * processResourceLocation to the place it finds.
 */
import { translateMapsPoi } from '~/data/maps/place-kinds'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { listFacts } from '~/platform/texts/phrases'
import type { Resource } from '../places/resource'
import type { Attendee } from './attendee'
import type { EventResource } from './reservation'
import { supportedActions } from './supported-actions'

type BookedPlace = EventResource<Resource>

interface PlaceLocation {
  isBuildingPass: boolean
  /** The class name of an icon. */
  thumbnailIcon: string
  resourceName: string
  /** "2nd floor, Harbour House" */
  location: string
}

/** What people are told of the places of a booking. */
export const eventPlaces = {
  /** Those where somebody can check in from here, and those where somebody has. */
  processEventResources(places: readonly BookedPlace[] = []) {
    // The status alone isn't enough: a place that waits for check-in is left out if its supported
    // actions don't include it.
    const checkinResources = places.filter(
      ({ status, resource }) =>
        status === ReservationEnums.ResourceStatus.Checkin &&
        supportedActions.getResouceSupportedActions(resource).checkin,
    )
    const confirmedResources = places.filter(({ status }) => status === 'Confirmed')
    return {
      checkinResources,
      checkinResourceIds: checkinResources.map(({ id }) => id),
      confirmedResources,
      confirmedResourceIds: confirmedResources.map(({ id }) => id),
    }
  },

  /** Where one of the attendees sits. */
  processEventAttendeeResource(
    currentUserId: string | undefined,
    attendees: readonly Pick<Attendee, 'userId' | 'resources'>[],
    places: readonly BookedPlace[],
  ): (BookedPlace & Partial<PlaceLocation>) | undefined {
    // Only the first of an attendee's places counts as the seat: with "r5" and "r7" it is "r5".
    const seat = currentUserId && attendees.find(({ userId }) => userId === currentUserId)?.resources[0]?.resourceId
    const place = places.find(({ id }) => id === seat)
    // A place without its resource comes back without icon and location, which is why these are
    // optional in the return type.
    return place && { ...place, ...(place.resource && eventPlaces.processResourceLocation(place.resource)) }
  },

  processResourceLocation({
    type,
    subType,
    name,
    floorName,
    networkName,
  }: Pick<Resource, 'type' | 'subType' | 'name' | 'floorName' | 'networkName'>): PlaceLocation {
    // A building gets its own icon whatever its subtype. Others get the one for their subtype, or
    // "icon-room" where there is none.
    const isBuildingPass = type === ReservationEnums.ResourceType.Building
    return {
      isBuildingPass,
      thumbnailIcon: isBuildingPass ? 'icon-building' : (translateMapsPoi(subType, 'icon') ?? 'icon-room'),
      resourceName: name,
      location: listFacts([floorName, networkName]),
    }
  },
}
