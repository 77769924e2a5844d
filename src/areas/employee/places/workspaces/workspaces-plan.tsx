import { observer } from 'mobx-react-lite'
import { useEffect, useEffectEvent, useState } from 'react'
import { ReservationFloorplanViewer } from '~/parts/floor-plan/floor-plan-viewer'
import type { ReservablePlace } from '~/parts/floor-plan/place-search'
import type { ViewerApi } from '~/parts/floor-plan/viewer-api'
import type { PickedItem } from '~/parts/floor-plan/viewer-host'
import { change } from '~/platform/records'
import { openPlace } from '../open-place'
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

  const onItemSelect = (item: ReservablePlace | PickedItem) => {
    const drawer = '_dtoType' in item ? openPlace(item, filters) : undefined
    const unmark = () => viewer?.selectResources()
    if (drawer) drawer.result.then(unmark, unmark)
    else unmark()
  }
  return (
    <div className={styles.plan}>
      <div className={styles.planItself}>
        <ReservationFloorplanViewer
          options={{ showLegend: true, showFilters: true }}
          onApiReady={setViewer}
          onItemSelect={onItemSelect}
          onFiltersChange={store.onFiltersChange}
          onListOpen={() => change(store.page, { view: 'list' })}
        >
          <WhereAndWhen store={store} />
        </ReservationFloorplanViewer>
      </div>
    </div>
  )
})
