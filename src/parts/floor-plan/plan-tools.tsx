import { ListFilter } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { browseReservationUIService } from '~/data/reservations/reservation-ui-service'
import { IconButton } from '~/kit/buttons/icon-button'
import { useLoaded } from '~/kit/layout/use-loaded'
import { TimeButton } from '~/parts/reservations/date-range/time-button'
import { modalService } from '~/platform/dialogs'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import { toWallClock } from '~/platform/time/time-zone-helper'
import { changeTime, listDurations } from './plan-time'
import type { ViewerStore } from './viewer-store'

interface Props {
  viewer: ViewerStore
}

/** When people want a place, and for how long: as long as the floor's rules allow. */
export const PlanTimeButton = observer(function PlanTimeButton({ viewer, floorId }: Props & { floorId: string }) {
  const { startDate, duration, timeZone } = viewer.state.filters
  const { showDuration } = viewer.getHost().options
  const { result: limits = {} } = useLoaded(
    () => browseReservationUIService.getResourceReservableDuration(floorId),
    (limits = {}) => {
      const items = listDurations(limits)
      const first = items.find(({ value }) => value !== ReservationEnums.Duration.AllDay)
      const isOffered = items.some(({ value }) => value === viewer.state.filters.duration)
      if (!isOffered && first) changeTime(viewer, { duration: first.value })
    },
  )
  return (
    <TimeButton
      startDate={startDate}
      duration={duration}
      durationItems={showDuration ? listDurations(limits) : []}
      timeZone={timeZone}
      minDate={toWallClock(Date.now(), timeZone ?? undefined)}
      onChange={(changes) => changeTime(viewer, changes)}
    />
  )
})

/** Opens the filters, and says how many are set. */
export const PlanFilterButton = observer(function PlanFilterButton({ viewer }: Props) {
  const { filters, defaultFilters = filters, filterCount } = viewer.state
  async function choose(): Promise<void> {
    const chosen = await modalService.ask({
      component: 'reservationWorkspaceFiltersModal',
      size: 'reservation-filters',
      windowClass: 'modal-mobile-side-drawer-bottom',
      resolve: { model: { filters, defaultFilters, options: { showSensors: true } } },
    })
    if (!chosen) return
    change(viewer.state, { keywords: '' })
    // A failure shows on the plan.
    viewer.load(chosen.filters, { updateOnly: true }).catch(() => {})
    viewer.getHost().onFiltersChange?.(chosen.filters, chosen.filterCount)
  }
  return (
    <IconButton
      category="raised"
      size="small"
      icon={ListFilter}
      iconA11yMessage={t('EMPLOYEEAPP.RESERVATIONS.LABELS.FILTERS', 'Filters')}
      counter={filterCount}
      aria-haspopup="dialog"
      onClick={() => void choose()}
    />
  )
})
