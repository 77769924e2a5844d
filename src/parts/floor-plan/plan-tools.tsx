import { observer } from 'mobx-react-lite'
import { browseReservationUIService } from '~/data/reservations/browse-reservation-ui-service'
import { useLoaded } from '~/kit/layout/use-loaded'
import { TimeButton } from '~/parts/reservations/date-range/time-button'
import { WorkspaceFiltersButton } from '~/parts/reservations/filters/workspace-filters-button'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { change } from '~/platform/records'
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

/** Narrows what the plan shows. */
export const PlanFilterButton = observer(function PlanFilterButton({ viewer }: Props) {
  const { filters, defaultFilters = filters } = viewer.state
  return (
    <WorkspaceFiltersButton
      size="small"
      filters={filters}
      defaultFilters={defaultFilters}
      options={{ showSensors: true }}
      onChange={(chosen, filterCount) => {
        change(viewer.state, { keywords: '' })
        // A failure shows on the plan.
        viewer.load(chosen, { updateOnly: true }).catch(() => {})
        viewer.getHost().onFiltersChange?.(chosen, filterCount)
      }}
    />
  )
})
