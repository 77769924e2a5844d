import { printBadges } from '~/data/visitors/badge-job'
import { checkVisitors } from '~/data/visitors/check-visitors'
import { eaVisitorsService } from '~/data/visitors/ea-visitors-service'
import type { VisitorsEvent } from '~/data/visitors/visit'
import type { MenuEntry } from '~/kit/overlays/menu-entries'
import { t } from '~/platform/texts/texts'

/** What can be done with these visits at once, each with the number of those whom it concerns. */
export function listBatchActions(visits: readonly VisitorsEvent[]): MenuEntry[] {
  return actions.flatMap(({ value, icon, isNegative, count, label }) => {
    const number = count(visits)
    return number > 0 ? [{ value, icon, isNegative, label: label(number) }] : []
  })
}

export function actOnVisits(value: string, visits: readonly VisitorsEvent[]): void {
  actions.find((action) => action.value === value)?.run(visits)
}

type Visits = readonly VisitorsEvent[]

interface BatchAction extends Pick<MenuEntry, 'value' | 'icon' | 'isNegative'> {
  count: (visits: Visits) => number
  label: (number: number) => string
  run: (visits: Visits) => unknown
}

const { canCancelVisit, canDeleteVisit, getVisitorsFor } = eaVisitorsService

const countFor = (action: Parameters<typeof getVisitorsFor>[0]) => (visits: Visits) =>
  visits.flatMap((visit) => getVisitorsFor(action, visit)).length

const actions: readonly BatchAction[] = [
  {
    value: 'checkin',
    icon: 'icon-poi-entrance',
    count: countFor('checkin'),
    label: (number) => t('EMPLOYEEAPP.VISITORS.ACTIONS.CHECK_IN_NUMBER', 'Check in {{number}}', { number }),
    run: (visits) => checkVisitors('checkin', visits),
  },
  {
    value: 'checkout',
    icon: 'icon-room',
    count: countFor('checkout'),
    label: (number) => t('EMPLOYEEAPP.VISITORS.ACTIONS.CHECK_OUT_NUMBER', 'Check out {{number}}', { number }),
    run: (visits) => checkVisitors('checkout', visits),
  },
  {
    value: 'print-badge',
    icon: 'icon-poi-printer',
    count: countFor('printBadge'),
    label: (number) =>
      t('EMPLOYEEAPP.VISITORS.ACTIONS.PRINT_BADGE_NUMBER', 'Print {{number | one: # badge | other: # badges}}', {
        number,
      }),
    run: (visits) => printBadges(visits),
  },
  {
    value: 'cancel',
    icon: 'icon-clear',
    isNegative: true,
    count: (visits) => visits.filter(canCancelVisit).length,
    label: (number) => t('EMPLOYEEAPP.VISITORS.ACTIONS.CANCEL_NUMBER', 'Cancel {{number}}', { number }),
    run: (visits) => eaVisitorsService.cancelInvites(visits.filter(canCancelVisit)),
  },
  {
    value: 'delete',
    icon: 'icon-trash',
    isNegative: true,
    count: (visits) => visits.filter(canDeleteVisit).length,
    label: (number) => t('EMPLOYEEAPP.VISITORS.ACTIONS.DELETE_NUMBER', 'Delete {{number}}', { number }),
    run: (visits) => eaVisitorsService.deleteInvites(visits.filter(canDeleteVisit)),
  },
]
