import { ReservationEnums } from '~/platform/enums/reservation-enums'
import type { ReservationEvent, Resource } from './reservation'
import type { AtPlace } from './reservation-service'
import { resourceRules } from './resource-rules'

export type BookingAction = keyof typeof actionNames

/** As the rules of places call them. */
const actionNames = { create: 'Create', edit: 'Edit', end: 'End', cancel: 'Cancel', checkin: 'CheckIn' } as const
const actions = Object.keys(actionNames) as BookingAction[]

/** The place whose code the person has scanned last, and the code's link. */
let qrResourceLink: { resourceId?: string; linkId?: string } = {}

/** What people can do with their bookings from here. Some places ask them to scan the code on the door first. */
export const supportedActions = {
  setQrResourceLink(resourceId: string, linkId: string): void {
    qrResourceLink = { resourceId, linkId }
  },
  getQrResourceLink: () => qrResourceLink,

  getResouceSupportedActions(place?: Resource, skipQrCodeCheck = false): Record<BookingAction, boolean> {
    const { InPersonQRCodeActions } = ReservationEnums.ConstraintRule
    const isThere = !place || skipQrCodeCheck || qrResourceLink.resourceId === place.id
    const rule = isThere ? undefined : resourceRules.getResourceRestriction(InPersonQRCodeActions, place)
    const held = rule?.value?.actions ?? []
    return Object.fromEntries(actions.map((action) => [action, !held.includes(actionNames[action])])) as Record<
      BookingAction,
      boolean
    >
  },

  /** What at least one of the booked places allows. */
  getMultiResourceEventSupportedActions(
    { resources }: Pick<ReservationEvent, 'resources'>,
    skipQrCodeCheck = false,
  ): Partial<Record<BookingAction, true>> {
    const allowed = resources.map(({ resource }) =>
      supportedActions.getResouceSupportedActions(resource, skipQrCodeCheck),
    )
    const supported = actions.filter((action) => allowed.some((one) => one[action]))
    return Object.fromEntries(supported.map((action) => [action, true]))
  },

  /** Goes with a request to check in at a place, or to end. Nothing when the person hasn't scanned its code. */
  getResourcePayload: (resourceId: string | undefined): AtPlace | undefined =>
    resourceId && qrResourceLink.resourceId === resourceId ? { resourceLinkId: qrResourceLink.linkId } : undefined,
}
