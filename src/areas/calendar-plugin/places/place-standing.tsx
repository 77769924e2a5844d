import { isSameDay, toCalendarDate, toCalendarDateTime } from '@internationalized/date'
import { observer } from 'mobx-react-lite'
import type { AvailabilityResult } from '~/data/reservations/availability/place-availability'
import { timesOf } from '~/data/reservations/availability/reservable-search'
import { startOfSearch, type WorkspaceFilters } from '~/data/reservations/availability/workspace-filters'
import { browseReservationUIService } from '~/data/reservations/browse-reservation-ui-service'
import type { Resource } from '~/data/reservations/places/resource'
import { Skeleton, SkeletonText } from '~/kit/feedback/skeleton'
import { useLoaded } from '~/kit/layout/use-loaded'
import { stack } from '~/kit/styles/arranging.css'
import { bold } from '~/kit/styles/text.css'
import { asPlace } from '~/parts/reservations/form/begin-booking'
import { PlaceDay } from '~/parts/reservations/place-day'
import { findObstacles, writeObstacles, writeStatus } from '~/parts/reservations/workspace-card/booking-obstacles'
import { LoadFailure } from '~/parts/screens/load-failure'
import { toInstant, toWallClock } from '~/platform/time/time-zone-helper'
import { getOwnZoneName } from '~/platform/time/zones'
import { calendarPluginService } from '../meeting/calendar-plugin-service'
import { writeUnchecked } from '../meeting/checks'
import * as styles from './place-view.css'
import type { useStanding } from './use-standing'

interface Props {
  place: Resource
  standing: ReturnType<typeof useStanding>
}

/** Whether a place can be had when the meeting is, and what stands against it. */
export const PlaceStanding = observer(function PlaceStanding({ place, standing }: Props) {
  const { availability, hasCheckFailed, checkAgain } = standing
  if (hasCheckFailed) {
    return <LoadFailure text={writeUnchecked({ place: { resource: place } })} onTryAgain={checkAgain} />
  }
  const { label, reasons } = availability ? explain(place, availability) : { label: undefined, reasons: [] }
  return (
    <div className={stack} role="status">
      <p className={bold}>{label ?? <SkeletonText width="50%" />}</p>
      {reasons.length > 0 && (
        <ul className={styles.reasons}>
          {reasons.map((reason) => (
            <li key={reason}>{reason}</li>
          ))}
        </ul>
      )}
    </div>
  )
})

function explain(place: Resource, { resource = place, schedules, ...availability }: AvailabilityResult) {
  const { constraintErrors, conflicts, invalidRules, reservableStatus } = availability
  const errors = invalidRules.flatMap(({ constraintValidationResult }) => constraintValidationResult?.errors ?? [])
  const checked = {
    ...asPlace(resource),
    reservableStatus,
    conflicts,
    constraintErrors: [...constraintErrors, ...errors],
  }
  const { filters } = calendarPluginService.getMeeting().meeting
  const obstacles = findObstacles(checked, false, filters && startOfSearch(filters))
  const isClear = obstacles.restrictions.length === 0 && obstacles.conflicts.length === 0
  return {
    label: (isClear && isOnOneDay(filters) && schedules?.statusLabel) || writeStatus(checked, obstacles),
    reasons: writeObstacles(obstacles),
  }
}

/** Of several days, one says too little. */
const isOnOneDay = ({ startDate, endDate, recurrence }: Partial<WorkspaceFilters> = {}): boolean =>
  !recurrence && Boolean(startDate && isSameDay(startDate, endDate ?? startDate))

/** A place's whole day. */
export const PlaceHours = observer(function PlaceHours({ id }: { id: string }) {
  const { filters } = calendarPluginService.getMeeting().meeting
  if (!filters || !isOnOneDay(filters)) return null
  const day = toCalendarDate(filters.startDate).toString()
  return <Hours key={`${day} ${filters.excludeEventId}`} id={id} filters={filters} />
})

function Hours({ id: resourceId, filters }: { id: string; filters: WorkspaceFilters }) {
  const { startDate, excludeEventId } = filters
  const timeZone = filters.timeZone ?? getOwnZoneName()
  const morning = toInstant(toCalendarDateTime(toCalendarDate(startDate)), timeZone)
  const { result, hasFailed } = useLoaded(() =>
    browseReservationUIService.getResourceSchedules({ resourceId, startDate: morning, timeZone, excludeEventId }),
  )
  // Without it, people still know whether the place is free.
  if (!result) return hasFailed ? null : <Skeleton height={48} />
  const { startat = morning, endat = startat } = timesOf(filters)
  const chosen = { start: toWallClock(startat, timeZone), end: toWallClock(endat, timeZone) }
  return <PlaceDay entries={result.entries} chosen={chosen} timeZone={timeZone} />
}
