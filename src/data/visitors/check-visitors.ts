import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import type { InvitationVisitor, VisitorsEvent } from './visit'
import { visitChanges } from './visit-changes'
import type { VisitorAction } from './visit-client'
import { visitMenu } from './visit-menu'

/**
 * Checks in or out whoever can be, of some visits or only one person, and says how it went. False when somebody is left.
 */
export async function checkVisitors(
  action: VisitorAction,
  visits: readonly VisitorsEvent[],
  visitorId?: string,
): Promise<boolean> {
  const guests = visits.flatMap((visit) =>
    visitMenu
      .getVisitorsFor(action, visit)
      .filter((visitor) => !visitorId || visitor.visitorId === visitorId)
      .map((visitor) => ({ visit, visitor })),
  )
  if (guests.length === 0) return true
  const outcomes = await Promise.allSettled(
    guests.map(({ visit, visitor }) => visitChanges.postVisitorAction(visitor, visit, action)),
  )
  const isDone = outcomes.every(({ status }) => status === 'fulfilled')
  const say = isDone ? notificationHelper.showSuccess : notificationHelper.showError
  say(texts[action][isDone ? 'done' : 'failed'](guests.map(({ visitor }) => visitor)))
  // The answers of a party come in any order, and an older one may lack those who were quicker. What was refused may
  // have changed meanwhile.
  const isUnsure = (visit: VisitorsEvent) => {
    const own = outcomes.filter((_, index) => guests[index]?.visit === visit)
    return own.length > 1 || own.some(({ status }) => status === 'rejected')
  }
  await Promise.all(visits.filter(isUnsure).map(visitChanges.tellLatest))
  return isDone
}

type Guests = readonly InvitationVisitor[]

const nameOf = ([visitor]: Guests) => ({ visitorName: escapeHtml(visitor?.fullName ?? '') })

const texts = {
  checkin: {
    done: (guests: Guests) =>
      guests.length === 1
        ? t('EMPLOYEEAPP.VISITORS.LABELS.VISITOR_CHECK_IN_SUCCESS', '{{visitorName}} is checked in.', nameOf(guests))
        : t(
            'EMPLOYEEAPP.VISITORS.LABELS.VISITORS_CHECKIN_SUCCESS',
            '{{number | one: # visitor is | other: # visitors are}} checked in.',
            {
              number: guests.length,
            },
          ),
    failed: (guests: Guests) =>
      guests.length === 1
        ? t(
            'EMPLOYEEAPP.VISITORS.LABELS.VISITOR_CHECK_IN_ERROR',
            '{{visitorName}} isn’t checked in. Please try again.',
            nameOf(guests),
          )
        : t('EMPLOYEEAPP.VISITORS.LABELS.VISITORS_CHECKIN_ERROR', 'Not all visitors are checked in. Please try again.'),
  },
  checkout: {
    done: (guests: Guests) =>
      guests.length === 1
        ? t('EMPLOYEEAPP.VISITORS.LABELS.VISITOR_CHECK_OUT_SUCCESS', '{{visitorName}} is checked out.', nameOf(guests))
        : t(
            'EMPLOYEEAPP.VISITORS.LABELS.VISITORS_CHECKOUT_SUCCESS',
            '{{number | one: # visitor is | other: # visitors are}} checked out.',
            {
              number: guests.length,
            },
          ),
    failed: (guests: Guests) =>
      guests.length === 1
        ? t(
            'EMPLOYEEAPP.VISITORS.LABELS.VISITOR_CHECK_OUT_ERROR',
            '{{visitorName}} isn’t checked out. Please try again.',
            nameOf(guests),
          )
        : t(
            'EMPLOYEEAPP.VISITORS.LABELS.VISITORS_CHECKOUT_ERROR',
            'Not all visitors are checked out. Please try again.',
          ),
  },
}
