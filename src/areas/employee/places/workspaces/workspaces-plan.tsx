import { observer } from 'mobx-react-lite'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { reservationSidebarHelper } from '~/data/reservations/dialogs/reservation-sidebar-helper'
import { ReservationFloorplanViewer } from '~/parts/floor-plan/floor-plan-viewer'
import type { ReservablePlace } from '~/parts/floor-plan/place-search'
import type { ViewerApi } from '~/parts/floor-plan/viewer-api'
import type { ViewerFloor } from '~/parts/floor-plan/viewer-floor'
import type { PickedPlanItem } from '~/parts/floor-plan/viewer-host'
import { change } from '~/platform/records'
import { areZonesShown, describeSearch, openPickedPlace } from '../map/open-picked-place'
import { WhereAndWhen } from './where-and-when'
import * as styles from './workspaces-page.css'
import type { WorkspacesStore } from './workspaces-store'

/** The floors of the chosen building, with what is free at the chosen time. */
export const WorkspacesPlan = observer(function WorkspacesPlan({ store }: { store: WorkspacesStore }) {
  const [viewer, setViewer] = useState<ViewerApi>()
  const { filters } = store.page
  const buildingId = filters.location?.id

  const load = useEffectEvent((updateOnly: boolean) => {
    // A failure shows on the plan.
    viewer?.load(filters, { updateOnly }).catch(() => {})
  })
  useEffect(() => load(false), [viewer, buildingId])
  useEffect(() => load(true), [filters])

  const floor = useRef<ViewerFloor>(undefined)
  const onItemSelect = (item: ReservablePlace | PickedPlanItem) => {
    const leave = () => viewer?.leavePlace()
    openPickedPlace(item, floor.current, filters).result.then(leave, leave)
  }
  return (
    <div className={styles.plan}>
      <div className={styles.planItself}>
        <ReservationFloorplanViewer
          options={{ showLegend: true, showFilters: true, showZones: areZonesShown() }}
          onApiReady={setViewer}
          onFloorSelect={(selected) => (floor.current = selected)}
          onItemSelect={onItemSelect}
          onZoneSelect={(zone) =>
            void reservationSidebarHelper.openZoneSidebar(zone, describeSearch(filters, floor.current))
          }
          onFiltersChange={store.onFiltersChange}
          onListOpen={() => change(store.page, { view: 'list' })}
        >
          <WhereAndWhen store={store} />
        </ReservationFloorplanViewer>
      </div>
    </div>
  )
})
