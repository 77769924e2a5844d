import { reservationFiltersHelper } from '~/data/reservations/availability/reservation-filters-helper'
import type { WorkspaceFilters } from '~/data/reservations/availability/workspace-filters'
import { browseReservationUIService } from '~/data/reservations/browse-reservation-ui-service'
import type { BookingDuration } from '~/data/reservations/times/booking-durations'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { router, routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'
import { toWallClock } from '~/platform/time/time-zone-helper'
import type { ViewerStore } from './viewer-store'

type Duration = WorkspaceFilters['duration']

const { AllDay, OfficeHours } = ReservationEnums.Duration

/** The usual filters, at the time that the address names. */
export function initFilters(): WorkspaceFilters {
  const filters = reservationFiltersHelper.getDefaultWorkspaceFilters()
  const start = Date.parse(routerService.getParameter('start'))
  return {
    ...filters,
    startDate: Number.isNaN(start) ? filters.startDate : toWallClock(start),
    duration: readDuration(routerService.getParameter('duration')) ?? filters.duration,
  }
}

/** In minutes, or as one of the words that stand for a length. */
function readDuration(written: string): Duration | undefined {
  if (written === AllDay || written === OfficeHours) return written
  return Number(written) > 0 ? Math.round(Number(written)) : undefined
}

/** The lengths that people can choose on a floor whose rules set these limits, in minutes. */
export function listDurations({ minDuration = 0, maxDuration = 0 }: { minDuration?: number; maxDuration?: number }) {
  const usual = reservationFiltersHelper.getDefaultWorkspaceFilters().duration
  const shortest = minDuration > 0 ? minDuration : Math.min(Number(usual) || 30, 30)
  const longest = maxDuration > 0 ? maxDuration : undefined
  const { isAllDayReservationsEnabled = true } = browseReservationUIService.getReservationConfiguration() ?? {}
  const items: Pick<BookingDuration, 'value' | 'label'>[] = browseReservationUIService
    .getDurationItems(shortest, longest, usual)
    .filter(({ value }) => value !== AllDay || isAllDayReservationsEnabled)
  return usual === OfficeHours ? [officeHours(), ...items] : items
}

/** Where people book by them. They differ from place to place. */
const officeHours = () => ({
  value: OfficeHours,
  label: t('EMPLOYEEAPP.RESERVATIONS.LABELS.OFFICE_HOURS', 'Office hours'),
})

/** Shows the places at another time. The workspaces page below keeps it in its address; other pages have none for it. */
export function changeTime(
  viewer: ViewerStore,
  changes: Partial<Pick<WorkspaceFilters, 'startDate' | 'duration'>>,
): void {
  const filters = { ...viewer.state.filters, endDate: null, ...changes }
  // A failure shows on the plan.
  viewer.load(filters, { updateOnly: true }).catch(() => {})
  if (router.globals.current.name === 'browse.places.workspaces')
    reservationFiltersHelper.updateFilterQueryString(filters)
}
