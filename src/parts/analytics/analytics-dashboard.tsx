import { useCurrentStateAndParams } from '@uirouter/react'
import { useState } from 'react'
import type { Resource } from '~/data/reservations/resource'
import { PeriodBar } from '~/kit/pickers/period-bar'
import { LoadFailure } from '~/parts/screens/load-failure'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'
import { type DashboardDateRange, getDateRange, writePeriod } from '~/platform/time/periods'
import { getZoneOffset } from '~/platform/time/zones'
import { AnalyticsBoard, type DashboardWidgets } from './analytics-board'
import * as styles from './analytics-dashboard.css'
import { PlaceFilter } from './place-filter'
import { useKnownPlace } from './use-known-place'
import { usePeriod } from './use-period'

interface Props {
  /** Makes the cards for these days, and for the place if people have chosen one. Each change asks anew. */
  onDateRangeChange: (range: DashboardDateRange, place?: Resource) => DashboardWidgets
  /** Lets people choose one place of these kinds, named as a "types" filter has them: "building,floor". */
  placeTypes?: string
  /** Its days aren't those of the page behind it. */
  isInDialog?: boolean
}

/**
 * A page of figures for days that people choose: the bar above, then what `onDateRangeChange` makes. Days and place stand
 * in the address; its state declares `startdate`, `enddate` and `grouping`, and `place` where there are `placeTypes`.
 */
export function AnalyticsDashboard({ onDateRangeChange, placeTypes, isInDialog = false }: Props) {
  const { period, showPeriod } = usePeriod(isInDialog)
  const { params } = useCurrentStateAndParams()
  const placeId = placeTypes && params.place ? String(params.place) : undefined
  const { place, hasFailed, reload, remember } = useKnownPlace(placeId)
  const days = Object.values(writePeriod(period)).join(' ')

  return (
    <div className={styles.dashboard}>
      <PeriodBar
        value={period}
        onChange={showPeriod}
        note={
          place &&
          hasOtherClocks(place) &&
          t('ANALYTICS.PERIOD.OTHER_CLOCKS', 'Days begin at midnight where you are, not in {{place}}.', {
            place: place.name,
          })
        }
      >
        {placeTypes && (
          <PlaceFilter
            types={placeTypes}
            place={placeId ? { id: placeId, name: place?.name } : undefined}
            onChange={(place) => {
              if (place) remember(place)
              void routerService.changeParameters({ place: place?.id ?? null })
            }}
          />
        )}
      </PeriodBar>
      {hasFailed ? (
        <LoadFailure title={t('ANALYTICS.PLACE.NOT_LOADED', 'The place didn’t load')} onTryAgain={reload} />
      ) : (
        place?.id === placeId && (
          <Figures key={`${days} ${placeId}`} make={() => onDateRangeChange(getDateRange(period), place)} />
        )
      )}
    </div>
  )
}

/** Each change of days or place has cards of its own, so an older answer never shows among newer ones. */
function Figures({ make }: { make: () => DashboardWidgets }) {
  const [board] = useState(make)
  return <AnalyticsBoard {...board} />
}

const hasOtherClocks = ({ currentTimeZone, timeZone = currentTimeZone }: Resource) =>
  Boolean(timeZone) && getZoneOffset(timeZone) !== getZoneOffset(undefined)
