import { Layers, Minus, Plus } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { type ReactNode, Suspense, lazy, useEffect, useEffectEvent, useState } from 'react'
import { browseReservationUIService } from '~/data/reservations/browse-reservation-ui-service'
import { Button } from '~/kit/buttons/button'
import { IconButton } from '~/kit/buttons/icon-button'
import { Spinner } from '~/kit/feedback/spinner'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { BannerAlert } from '~/kit/media/banner-alert'
import { FloorPills } from '~/parts/floors/floor-pills'
import { onComingBack } from '~/platform/browser/coming-back'
import { modalService } from '~/platform/dialogs'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import * as styles from './floor-plan-viewer.css'
import { PlanCanvas } from './plan-canvas'
import { PlanLegend } from './plan-legend'
import { PlanSearchButton } from './plan-search-button'
import { PlanFilterButton, PlanTimeButton } from './plan-tools'
import { type ViewerApi, createViewerApi } from './viewer-api'
import { planOf } from './viewer-floor'
import type { ViewerHost, ViewerOptions } from './viewer-host'
import { type ViewerStore, createViewerStore } from './viewer-store'
import { type ViewerWayfinding, createViewerWayfinding } from './wayfinding/viewer-wayfinding'

interface Props extends Omit<ViewerHost, 'options'> {
  options?: ViewerOptions
  /** Hands over the record by which the screen says what to show. */
  onApiReady: (api: ViewerApi) => void
  /** Leads to the same places as a list. Offered where there is no plan. */
  onListOpen?: () => void
  /** Stands before the floors, such as the name of the building. */
  children?: ReactNode
}

/** The floors of a building with their places, as large as what it stands in. `onApiReady` begins it all. */
export const ReservationFloorplanViewer = observer(function ReservationFloorplanViewer({
  options = {},
  onApiReady,
  onListOpen,
  children,
  ...callbacks
}: Props) {
  const [viewer] = useState(createViewerStore)
  viewer.configure({ options, ...callbacks })
  const [wayfinding] = useState(() => createViewerWayfinding(viewer))
  const handOver = useEffectEvent(() => onApiReady(createViewerApi(viewer, wayfinding)))
  useEffect(() => {
    handOver()
    const stop = browseReservationUIService.subscribe(({ state }) => {
      if (state === 'success') viewer.refresh()
    })
    // Others book while the plan lies in the background.
    const stopReturning = onComingBack(viewer.refresh)
    return () => {
      stop()
      stopReturning()
      viewer.resetData()
    }
  }, [viewer])

  const { selectedFloor: floor, isLoading, hasNoFloors, trouble = viewer.state.pictureTrouble } = viewer.state
  const isNothingFound = floor && !trouble && viewer.isNothingFound.get()
  const isBlank = floor && !isLoading && !trouble && !planOf(floor).floorPlanUrl && viewer.state.items.length === 0
  return (
    <section className={styles.viewer} aria-busy={isLoading}>
      {!options.isStill && (
        <Tools viewer={viewer} wayfinding={wayfinding}>
          {children}
          {options.showPathfinder && (
            <Suspense>
              <WayfindingPanel pathfinding={wayfinding.pathfinding} />
            </Suspense>
          )}
        </Tools>
      )}
      <div className={`${styles.plan} ${options.framedId && isLoading ? styles.unframed : ''}`}>
        {floor && <PlanCanvas viewer={viewer} floor={floor} />}
        {isLoading && <Spinner size="large" className={styles.spinner} />}
        {hasNoFloors && <NoPlan onListOpen={onListOpen} />}
        {isBlank && !isNothingFound && <NoPlan floorName={floor.name} onListOpen={onListOpen} />}
        {isNothingFound && (
          <div className={styles.note} role="status">
            <BannerAlert
              message={t('EMPLOYEEAPP.RESERVATIONS.MAP.NOTHING_LIKE_THIS', 'Nothing like this on {{floor}}', {
                floor: floor.name,
              })}
            >
              {onListOpen && (
                <Button category="blind" size="small" onClick={onListOpen}>
                  {nameList()}
                </Button>
              )}
            </BannerAlert>
          </div>
        )}
        {trouble && (
          <div className={styles.note} role="alert">
            <BannerAlert type="warning" message={trouble.message}>
              <Button category="blind" size="small" onClick={trouble.tryAgain}>
                {t('COMMON.ACTIONS.TRY_AGAIN', 'Try again')}
              </Button>
            </BannerAlert>
          </div>
        )}
      </div>
      {!options.isStill && floor && <Foot viewer={viewer} wayfinding={wayfinding} />}
    </section>
  )
})

/** Loads for those who look for a way. */
const WayfindingPanel = lazy(() => import('./wayfinding/wayfinding-panel'))

interface ToolProps {
  viewer: ViewerStore
  wayfinding: ViewerWayfinding
}

const Tools = observer(function Tools({ viewer, wayfinding, children }: ToolProps & { children: ReactNode }) {
  const { showDate, showDuration, showFilters, showSearch = true } = viewer.getHost().options
  const { floors, selectedFloor: floor, visibleFloorIds } = viewer.state
  return (
    <div className={styles.tools}>
      {children}
      {floor && (
        <div className={styles.own}>
          {(showDate || showDuration) && <PlanTimeButton key={floor.id} viewer={viewer} floorId={floor.id} />}
          {showFilters && <PlanFilterButton viewer={viewer} />}
          {showSearch && <PlanSearchButton viewer={viewer} />}
        </div>
      )}
      <div className={styles.floors}>
        <FloorPills
          floors={floors}
          floor={floor}
          visibleFloorIds={visibleFloorIds}
          onSelect={(chosen) => {
            change(viewer.state, { keywords: '' })
            void viewer.selectFloor(chosen).then(wayfinding.followFloor)
          }}
        />
      </div>
    </div>
  )
})

/** What the plan shows, and how near it is. */
const Foot = observer(function Foot({ viewer, wayfinding }: ToolProps) {
  const { layers = [], currentLayer } = viewer.state.selectedFloor ?? {}
  async function onLayerSelectorToggleClick(): Promise<void> {
    const chosen = await modalService.ask({
      component: 'mapLayerSelectorModal',
      windowClass: 'modal-layer-selector',
      size: 'sm',
      resolve: { model: { layers, currentLayer: currentLayer?.settingId } },
    })
    if (chosen) void viewer.selectLayerSetting(chosen).then(() => wayfinding.followLayer(chosen))
  }
  return (
    <div className={styles.foot}>
      {viewer.getHost().options.showLegend && <PlanLegend viewer={viewer} />}
      <div className={styles.buttons}>
        {layers.length > 1 && (
          <IconButton
            category="raised"
            icon={Layers}
            iconA11yMessage={t('EMPLOYEEAPP.RESERVATIONS.MAP.LAYERS', 'Layers')}
            aria-haspopup="dialog"
            onClick={() => void onLayerSelectorToggleClick()}
          />
        )}
        <IconButton
          category="raised"
          className={styles.onlyWide}
          icon={Minus}
          iconA11yMessage={t('COMMON.ACTIONS.ZOOM_OUT', 'Zoom out')}
          onClick={viewer.zoomOut}
        />
        <IconButton
          category="raised"
          className={styles.onlyWide}
          icon={Plus}
          iconA11yMessage={t('COMMON.ACTIONS.ZOOM_IN', 'Zoom in')}
          onClick={viewer.zoomIn}
        />
      </div>
    </div>
  )
})

const NoPlan = ({ floorName, onListOpen }: { floorName?: string; onListOpen?: () => void }) => (
  <EmptyState
    className={styles.message}
    title={
      floorName
        ? t('EMPLOYEEAPP.RESERVATIONS.MAP.FLOOR_WITHOUT_PLAN', '{{floor}} has no plan yet', { floor: floorName })
        : t('EMPLOYEEAPP.RESERVATIONS.MAP.BUILDING_WITHOUT_PLAN', 'This building has no plan yet')
    }
    text={onListOpen && t('EMPLOYEEAPP.RESERVATIONS.MAP.SEE_LIST', 'You can still find its rooms and desks in a list.')}
    buttonText={nameList()}
    onButtonClick={onListOpen}
  />
)

const nameList = () => t('EMPLOYEEAPP.RESERVATIONS.MAP.SHOW_LIST', 'Show the list')
