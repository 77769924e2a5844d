import { toCalendarDate } from '@internationalized/date'
import { VisitorsEnums } from '~/platform/enums/visitors-enums'
import type { ValueOf } from '~/platform/enums/value-of'
import { mobileAppHelper } from '~/platform/phone/mobile-app-helper'
import { t } from '~/platform/texts/texts'
import { toWallClock } from '~/platform/time/time-zone-helper'
import type { InvitationVisitor, VisitorsEvent } from './visit'
import { isRegistered, isVisitCancelled, isVisitOver, visitorStanding } from './visitor-standing'

const { Checkin, EditInvite, EditVisitor } = VisitorsEnums.GatekeeperPermission

/** What is done to single visitors. In the menu of a party, "Party" stands behind it. */
type GuestAction = 'checkin' | 'checkout' | 'printBadge'
export type VisitAction = GuestAction | `${GuestAction}Party` | 'preview' | 'visitorportal' | 'cancel' | 'delete'

/** Fits the kit's menus. */
export interface VisitMenuEntry {
  value: VisitAction
  label: string
  icon: string
  isNegative?: boolean
}

/** What the signed-in person may do with visits at this moment. Menus and batches offer nothing else. */
export const visitMenu = {
  /** For a visit; for a `isParty` of several; or for one of a party, who can't end the visit of all. */
  getVisitorContextMenu(visit: VisitorsEvent, isParty = false, isPartyAttendee = false): VisitMenuEntry[] {
    const guestActions = (['checkin', 'checkout', 'printBadge'] as const).filter(
      (action) => visitMenu.getVisitorsFor(action, visit).length > 0,
    )
    return [
      { value: 'preview', label: t('COMMON.ACTIONS.VIEW', 'View'), icon: 'icon-preview' },
      ...guestActions.map((action) => describe(action, isParty)),
      ...(!isParty && hasPortal(visit)
        ? [
            {
              value: 'visitorportal' as const,
              label: t('EMPLOYEEAPP.VISITORS.ACTIONS.VISITOR_PORTAL', 'Open registration page'),
              icon: 'icon-global',
            },
          ]
        : []),
      ...(!isPartyAttendee && visitMenu.canCancelVisit(visit)
        ? [
            {
              value: 'cancel' as const,
              label: t('EMPLOYEEAPP.VISITORS.ACTIONS.CANCEL_VISIT', 'Cancel visit'),
              icon: 'icon-clear',
              isNegative: true,
            },
          ]
        : []),
      ...(!isPartyAttendee && visitMenu.canDeleteVisit(visit)
        ? [
            {
              value: 'delete' as const,
              label: t('COMMON.ACTIONS.DELETE', 'Delete'),
              icon: 'icon-trash',
              isNegative: true,
            },
          ]
        : []),
    ]
  },

  /** Those of a visit who can be checked in or out, or get a badge. */
  getVisitorsFor: (action: GuestAction, visit: VisitorsEvent): InvitationVisitor[] =>
    may(visit, Checkin) ? visit.visitors.filter((visitor) => tests[action](visitor, visit)) : [],

  /** Until the first has come. */
  canCancelVisit: (visit: VisitorsEvent): boolean =>
    may(visit, EditInvite) && isAhead(visit) && visit.visitors.every(({ checkedInTime }) => !checkedInTime),

  canDeleteVisit: (visit: VisitorsEvent): boolean => may(visit, EditInvite) && !isAhead(visit),
}

const tests: Record<GuestAction, (visitor: InvitationVisitor, visit: VisitorsEvent) => boolean> = {
  checkin: (visitor, visit) =>
    isAhead(visit) && hasDayCome(visit) && !isWaitingDropIn(visit) && visitorStanding.canVisitorCheckin(visitor, visit),
  checkout: visitorStanding.canVisitorCheckout,
  printBadge(visitor, visit) {
    if (mobileAppHelper.isApp() || visitor.checkedOutTime) return false
    // Of a party only those who are there: the others get theirs when they come.
    return Boolean(visitor.checkedInTime) || (visit.visitors.length === 1 && isAhead(visit))
  },
}

/** Somebody stands at the reception, and their host hasn't answered yet. */
export const isWaitingDropIn = ({ invitationType, invitationStatus }: VisitorsEvent): boolean =>
  invitationType === 'DropIn' && invitationStatus === VisitorsEnums.InviteStatus.NotConfirmed

/** Neither cancelled nor over, also where the list was read a while ago. */
export const isAhead = (visit: VisitorsEvent): boolean =>
  !isVisitCancelled(visit) && !isVisitOver(visit) && (!visit.endAt || new Date() <= new Date(visit.endAt))

/** People come before their time, but not on another day. */
const hasDayCome = ({ startAt, startTimeZone }: VisitorsEvent) =>
  toCalendarDate(toWallClock(startAt, startTimeZone)).compare(toCalendarDate(toWallClock(new Date(), startTimeZone))) <=
  0

const hasPortal = (visit: VisitorsEvent) =>
  may(visit, EditVisitor) && isAhead(visit) && visit.visitors.some((visitor) => !isRegistered(visitor))

const may = ({ permissions }: VisitorsEvent, permission: ValueOf<typeof VisitorsEnums.GatekeeperPermission>) =>
  permissions.includes(permission)

function describe(action: GuestAction, isParty: boolean): VisitMenuEntry {
  return {
    value: isParty ? `${action}Party` : action,
    label: isParty ? partyLabels[action]() : labels[action](),
    icon: icons[action],
  }
}

const labels: Record<GuestAction, () => string> = {
  checkin: () => t('EMPLOYEEAPP.VISITORS.ACTIONS.CHECK_IN', 'Check in'),
  checkout: () => t('EMPLOYEEAPP.VISITORS.ACTIONS.CHECK_OUT', 'Check out'),
  printBadge: () => t('EMPLOYEEAPP.VISITORS.ACTIONS.PRINT_BADGE', 'Print badge'),
}

const partyLabels: Record<GuestAction, () => string> = {
  checkin: () => t('EMPLOYEEAPP.VISITORS.ACTIONS.CHECK_IN_ALL', 'Check in all'),
  checkout: () => t('EMPLOYEEAPP.VISITORS.ACTIONS.CHECK_OUT_ALL', 'Check out all'),
  printBadge: () => t('EMPLOYEEAPP.VISITORS.ACTIONS.PRINT_BADGES', 'Print badges'),
}

const icons: Record<GuestAction, string> = {
  checkin: 'icon-poi-entrance',
  checkout: 'icon-room',
  printBadge: 'icon-poi-printer',
}
