import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { resourceRules } from '../rules/resource-rules'
import type { RuledPlace } from '../rules/rules-in-force'
import type { ReservationEvent } from './reservation'
import type { AtPlace } from './reservation-request'

export type SupportedActions = Record<'create' | 'edit' | 'end' | 'cancel' | 'checkin', boolean>

/** The place whose code the person has scanned last, and the code's link. */
let qrResourceLink: { resourceId?: string; linkId?: string } = {}

/** What people can do with their bookings from here. Some places ask them to scan the code on the door first. */
export const supportedActions = {
  setQrResourceLink(resourceId: string, linkId: string): void {
    qrResourceLink = { resourceId, linkId }
  },

  getQrResourceLink: (): typeof qrResourceLink => qrResourceLink,

  /**
   * Whether people have to scan the code for it: "Create", "Edit", "Cancel", "CheckIn" or "End". Rules for some time only
   * count at the date: now, or, for something new, when it begins.
   */
  checkResourceNeedsQRCodeForAction: (place: RuledPlace, action: string, date?: Date): boolean =>
    resourceRules
      .getResourceRestriction(ReservationEnums.ConstraintRule.InPersonQRCodeActions, place, date)
      ?.value?.actions?.includes(action) ?? false,

  /** Concierges do it from wherever they are, and skip the code. */
  getResouceSupportedActions(
    place?: RuledPlace & { id: string },
    skipQrCodeCheck = false,
    date?: Date,
  ): SupportedActions {
    const isThere = !place || skipQrCodeCheck || qrResourceLink.resourceId === place.id
    const isFree = (action: string) =>
      isThere || !supportedActions.checkResourceNeedsQRCodeForAction(place, action, date)
    return {
      create: isFree('Create'),
      edit: isFree('Edit'),
      end: isFree('End'),
      cancel: isFree('Cancel'),
      checkin: isFree('CheckIn'),
    }
  },

  /** What at least one of the booked places allows. */
  getMultiResourceEventSupportedActions(
    { resources }: Pick<ReservationEvent, 'resources'>,
    skipQrCodeCheck = false,
  ): Partial<SupportedActions> {
    const supported = resources.flatMap(({ resource }) =>
      Object.entries(supportedActions.getResouceSupportedActions(resource, skipQrCodeCheck)).filter(
        ([, isFree]) => isFree,
      ),
    )
    return Object.fromEntries(supported)
  },

  /** Goes with a request to check in at a place, or to end. Nothing when the person hasn't scanned its code. */
  getResourcePayload: (resourceId: string | undefined): AtPlace | undefined =>
    resourceId && qrResourceLink.resourceId === resourceId ? { resourceLinkId: qrResourceLink.linkId } : undefined,

  /** Adds the same to a request that says more. */
  appendResourceIdToPayload<Payload extends AtPlace | undefined>(resourceId: string, payload: Payload): Payload {
    if (payload) Object.assign(payload, supportedActions.getResourcePayload(resourceId))
    return payload
  },
}
