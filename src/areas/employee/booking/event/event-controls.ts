import { type EventDrawerOptions, eventButtons } from '~/data/reservations/dialogs/drawer-options'
import type { ReservationEvent } from '~/data/reservations/bookings/reservation'
import { isInSync, writeWhyNotEditable } from '~/data/reservations/bookings/event-hindrances'
import { browseReservationUIService } from '~/data/reservations/browse-reservation-ui-service'
import type { SupportedActions } from '~/data/reservations/bookings/supported-actions'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { t } from '~/platform/texts/texts'

const { EventStatus, ResourceStatus } = ReservationEnums

/** Something that the person can do with a booking; with a `hindrance`, why they can't do it now. */
export interface Control {
  hindrance?: string
}

type Action = 'answer' | 'leave' | 'confirm' | 'checkIn' | 'edit' | 'cancel' | 'end'
export type EventControls = Partial<Record<Action, Control>>

/** What the drawer offers. What isn't theirs to do isn't there at all. */
export function findEventControls(event: ReservationEvent, options: EventDrawerOptions): EventControls {
  const { actionButtons = eventButtons, skipQrCodeCheck } = options
  const { isAttendee, isOrganizer } = findRoles(event, options)
  if (isBookingOver(event)) return {}

  const supported = findSupportedActions(event, skipQrCodeCheck)
  const needsCode = (action: keyof SupportedActions) => (supported[action] ? undefined : writeNeedsCode())
  const isGuest = isAttendee && !isOrganizer
  const isEditable = event.isEditable === true
  const isActive = event.status === EventStatus.Active
  const { showEditButtons, showCancelButtons, showCheckinButtons, showCheckpointButtons, showAttendeeConfirmation } =
    actionButtons
  const isAsked = browseReservationUIService.processCheckpoints(event).activeCheckpoints.length > 0

  const offer = (isOffered: boolean | undefined, ...hindrances: (string | undefined)[]): Control | undefined =>
    isOffered ? { hindrance: hindrances.find((one) => one !== undefined) } : undefined
  return {
    answer: offer(showAttendeeConfirmation && isGuest),
    leave: offer(showAttendeeConfirmation && isGuest, writeCancelNotInSync(event)),
    confirm: offer(showCheckpointButtons && isAsked && event.reservation !== undefined),
    checkIn: offer(
      showCheckinButtons && (isAttendee || isOrganizer) && event.status === EventStatus.Checkin,
      writeCancelNotInSync(event),
      needsCode('checkin'),
    ),
    edit: offer(showEditButtons && isEditable, writeWhyNotEditable(event), needsCode('edit')),
    cancel: offer(showCancelButtons && isEditable && !isActive, writeCancelNotInSync(event), needsCode('cancel')),
    end: offer(showCancelButtons && isEditable && isActive, writeCancelNotInSync(event), needsCode('end')),
  }
}

/** Whoever looks after other people's bookings counts as the organizer of each. */
export function findRoles({ attendees, organizer }: ReservationEvent, options: EventDrawerOptions) {
  const me = permissionHelper.getCurrentUserId()
  const { isConcierge, isManager, hasOrganizerPermissions, grantAdminsOrganizerPermission } = options
  const actsForOthers = isConcierge || isManager || hasOrganizerPermissions || grantAdminsOrganizerPermission
  return {
    isAttendee: me !== undefined && attendees.some(({ userId }) => userId === me),
    isOrganizer: Boolean(actsForOthers) || (me !== undefined && organizer?.id === me),
  }
}

export const isBookingOver = (event: ReservationEvent): boolean =>
  event.status === EventStatus.Completed || event.status === EventStatus.Cancelled

/** Places of a booking where somebody has yet to check in, each on its own. */
export function findAwaitedPlaces(
  event: ReservationEvent,
  { skipQrCodeCheck }: EventDrawerOptions,
): (Control & { id: string })[] {
  return event.resources
    .filter(({ status }) => status === ResourceStatus.Checkin)
    .map(({ id, resource }) => {
      const { checkin } = browseReservationUIService.getResouceSupportedActions(resource, skipQrCodeCheck)
      return { id, hindrance: checkin ? undefined : writeNeedsCode() }
    })
}

/** Of others' private bookings nobody knows the places, and so no rules either. */
const findSupportedActions = (event: ReservationEvent, skipQrCodeCheck = false): Partial<SupportedActions> =>
  event.resources.length > 0
    ? browseReservationUIService.getMultiResourceEventSupportedActions(event, skipQrCodeCheck)
    : browseReservationUIService.getResouceSupportedActions()

const writeNeedsCode = () => t('EMPLOYEEAPP.RESERVATIONS.LABELS.SCAN_CODE_FIRST', 'Scan the code at the place first.')

const writeCancelNotInSync = (event: ReservationEvent) =>
  isInSync(event)
    ? t(
        'EMPLOYEEAPP.RESERVATIONS.LABELS.CANCEL_RESERVATION_NOT_ALLOWED_IN_SYNC',
        'It is being entered in the calendar. Please wait a moment.',
      )
    : undefined
