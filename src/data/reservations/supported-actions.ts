import { ReservationEnums } from '~/platform/enums/reservation-enums'
import type { ReservationEvent } from './reservation'
import type { Resource } from './resource'
import type { AtPlace } from './reservation-request'
import { getResourceRestriction } from './resource-rules'

type BookingAction = 'create' | 'edit' | 'end' | 'cancel' | 'checkin'

/** The place whose code the person has scanned last, and the code's link. */
let qrResourceLink: { resourceId?: string; linkId?: string } = {}

/** What people can do with their bookings from here. Some places ask them to scan the code on the door first. */
export const supportedActions = {
  setQrResourceLink(resourceId: string, linkId: string): void {
    qrResourceLink = { resourceId, linkId }
  },

  getResouceSupportedActions(place?: Resource): Record<BookingAction, boolean> {
    const { InPersonQRCodeActions } = ReservationEnums.ConstraintRule
    const isThere = !place || qrResourceLink.resourceId === place.id
    const rule = isThere ? undefined : getResourceRestriction(InPersonQRCodeActions, place)
    const isFree = (action: string) => !rule?.value?.actions?.includes(action)
    return {
      create: isFree('Create'),
      edit: isFree('Edit'),
      end: isFree('End'),
      cancel: isFree('Cancel'),
      checkin: isFree('CheckIn'),
    }
  },

  /** What at least one of the booked places allows. */
  getMultiResourceEventSupportedActions({
    resources,
  }: Pick<ReservationEvent, 'resources'>): Partial<Record<BookingAction, boolean>> {
    const supported = resources.flatMap(({ resource }) =>
      Object.entries(supportedActions.getResouceSupportedActions(resource)).filter(([, isFree]) => isFree),
    )
    return Object.fromEntries(supported)
  },

  /** Goes with a request to check in at a place, or to end. Nothing when the person hasn't scanned its code. */
  getResourcePayload: (resourceId: string | undefined): AtPlace | undefined =>
    resourceId && qrResourceLink.resourceId === resourceId ? { resourceLinkId: qrResourceLink.linkId } : undefined,
}
