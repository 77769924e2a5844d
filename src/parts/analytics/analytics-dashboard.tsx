import { useCurrentStateAndParams } from '@uirouter/react'
import { type ReactNode, useEffect, useState } from 'react'
import type { Resource } from '~/data/reservations/places/resource'
import { PeriodBar } from '~/kit/pickers/period-bar'
import { LoadFailure } from '~/parts/screens/load-failure'
import { onComingBack } from '~/platform/browser/coming-back'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'
import {
  type DashboardDateRange,
  getDateRange,
  getRecentPeriod,
  type Period,
  readPeriod,
  writePeriod,
} from '~/platform/time/periods'
import { getZoneOffset } from '~/platform/time/zones'
import { AnalyticsBoard, type DashboardWidgets } from './analytics-board'
import * as styles from './analytics-dashboard.css'
import { type FilteredPlace, PlaceFilter } from './place-filter'
import { useKnownPlace } from './use-known-place'

interface Props {
  /** Makes the cards for these days, and for the place if people have chosen one. Each change asks anew. */
  onDateRangeChange: (range: DashboardDateRange, place?: Resource) => DashboardWidgets
  /** Lets people choose one place of these kinds. */
  places?: readonly FilteredPlace[]
}

/**
 * A page of figures for days that people choose: the bar above, then what `onDateRangeChange` makes. Days and place stand
 * in the address; its state declares `startdate`, `enddate` and `grouping`, and `place` where there are `places`.
 */
export function AnalyticsDashboard({ onDateRangeChange, places }: Props) {
  const { params } = useCurrentStateAndParams()
  const placeId = places && params.place ? String(params.place) : undefined
  const { place, hasFailed, reload, remember } = useKnownPlace(placeId)
  // The way back leads to where people came from, not through all that they looked at.
  const show = (parameters: Parameters<typeof routerService.changeParameters>[0]) =>
    void routerService.changeParameters(parameters, 'replace')
  return (
    <Dashboard
      period={readPeriod(params)}
      onChange={(period) => show(writePeriod(period))}
      filter={
        places && (
          <PlaceFilter
            kinds={places}
            place={placeId ? { id: placeId, name: hasFailed ? unknownPlace() : place?.name } : undefined}
            onChange={(chosen) => {
              if (chosen) remember(chosen)
              show({ place: chosen?.id ?? null })
            }}
          />
        )
      }
      note={
        place &&
        hasOtherClocks(place) &&
        t('ANALYTICS.PERIOD.OTHER_CLOCKS', 'Days begin at midnight where you are, not in {{place}}.', {
          place: place.name,
        })
      }
    >
      {(range, key) => {
        if (hasFailed) {
          return <LoadFailure title={t('ANALYTICS.PLACE.NOT_LOADED', 'The place didn’t load')} onTryAgain={reload} />
        }
        const isPlaceKnown = !placeId || place !== undefined
        return isPlaceKnown && <Cards key={`${key} ${placeId}`} make={() => onDateRangeChange(range, place)} />
      }}
    </Dashboard>
  )
}

/** The same in a dialog, whose days aren't those of the page behind it. */
export function DialogDashboard({ onDateRangeChange }: Pick<Props, 'onDateRangeChange'>) {
  const [period, setPeriod] = useState(() => getRecentPeriod(30))
  return (
    <Dashboard period={period} onChange={setPeriod}>
      {(range, key) => <Cards key={key} make={() => onDateRangeChange(range)} />}
    </Dashboard>
  )
}

interface DashboardProps {
  period: Period
  onChange: (period: Period) => void
  filter?: ReactNode
  note?: ReactNode
  /** What stands below the bar. `key` changes with the period, and when the figures have become old. */
  children: (range: DashboardDateRange, key: string) => ReactNode
}

function Dashboard({ period, onChange, filter, note, children }: DashboardProps) {
  const readAt = useReadingTime()
  return (
    <div className={styles.dashboard}>
      <PeriodBar value={period} onChange={onChange} note={note}>
        {filter}
      </PeriodBar>
      {children(getDateRange(period), [...Object.values(writePeriod(period)), readAt].join(' '))}
    </div>
  )
}

/** Since when the figures hold. Whoever comes back to the page after a while sees new ones. */
function useReadingTime(): number {
  const [readAt, setReadAt] = useState(() => Date.now())
  useEffect(() => onComingBack(() => setReadAt((before) => (Date.now() - before < freshFor ? before : Date.now()))), [])
  return readAt
}

/** In milliseconds. */
const freshFor = 10 * 60_000

/** Each change of days or place has cards of its own, so an older answer never shows among newer ones. */
function Cards({ make }: { make: () => DashboardWidgets }) {
  const [board] = useState(make)
  return <AnalyticsBoard {...board} />
}

const unknownPlace = () => t('ANALYTICS.PLACE.UNKNOWN', 'Unknown place')

const hasOtherClocks = ({ currentTimeZone, timeZone = currentTimeZone }: Resource) =>
  Boolean(timeZone) && getZoneOffset(timeZone) !== getZoneOffset(undefined)
