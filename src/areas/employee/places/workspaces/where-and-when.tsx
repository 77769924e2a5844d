import { List, Map } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { Button } from '~/kit/buttons/button'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { mediaQueries } from '~/kit/styles/tokens'
import { BuildingButton } from '~/parts/reservations/buildings/building-button'
import { TimeButton } from '~/parts/reservations/date-range/time-button'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import * as styles from './workspaces-page.css'
import { type WorkspacesStore, earliestStart } from './workspaces-store'

/** Building, start and length, and whether the places stand on a plan or in a list. */
export const WhereAndWhen = observer(function WhereAndWhen({ store }: { store: WorkspacesStore }) {
  const { filters, durationItems } = store.page
  const { location, startDate, duration, timeZone } = filters
  return (
    <>
      <BuildingButton model={location} onChange={(building) => void store.setLocation(building)} />
      <div className={styles.when}>
        <div className={styles.time}>
          <TimeButton
            startDate={startDate}
            duration={duration}
            durationItems={durationItems}
            timeZone={timeZone}
            minDate={earliestStart(timeZone)}
            onChange={store.onFiltersChange}
          />
        </div>
        {location && <ViewSwitch store={store} />}
      </div>
    </>
  )
})

const ViewSwitch = observer(function ViewSwitch({ store: { page } }: { store: WorkspacesStore }) {
  const isDesk = useMediaQuery(mediaQueries.tabletPortrait)
  const isPlan = page.view === 'plan'
  const label = isPlan ? t('EMPLOYEEAPP.PLACES.ACTIONS.LIST', 'List') : t('EMPLOYEEAPP.PLACES.ACTIONS.PLAN', 'Plan')
  return (
    <Button
      category="raised"
      size="small"
      icon={isPlan ? List : Map}
      aria-label={label}
      onClick={() => change(page, { view: isPlan ? 'list' : 'plan' })}
    >
      {isDesk ? label : undefined}
    </Button>
  )
})
