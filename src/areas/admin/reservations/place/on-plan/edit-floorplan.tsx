import { PencilRuler } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useEffect, useMemo, useState } from 'react'
import { floorActions } from '~/data/maps/floor-actions'
import { Button } from '~/kit/buttons/button'
import { Select } from '~/kit/fields/select'
import { FloorPlanEditor } from '~/kit/floor-plan/editing/floor-plan-editor'
import type { FloorPlanEditorApi } from '~/kit/floor-plan/editing/floor-plan-editor-api'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { ReadFirst } from '~/parts/editing/read-first'
import { readDefaultView, readPlanOptions } from '~/parts/floor-plan/default-view'
import { floorLoader } from '~/parts/floor-plan/floor-loader'
import { planOf } from '~/parts/floor-plan/viewer-floor'
import type { DialogProps } from '~/platform/dialogs'
import { change } from '~/platform/records'
import { askToLeave } from '~/platform/router/unsaved-changes'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { drawOthers, drawPlace, ownId, type DrawnPlace, readPlaceOnPlan } from './place-on-plan'
import * as styles from './edit-floorplan.css'

type Properties = DialogProps<'reservationEditResourceFloorplan'>

const getTitle = (name: string | undefined) =>
  name
    ? t('RESERVATIONS.ON_PLAN.WHERE', 'Where {{name}} is', { name })
    : t('RESERVATIONS.ON_PLAN.WHERE_NEW', 'Where the new place is')

/** One place on its floor's plan, to be drawn, moved or reshaped. */
export default function ReservationEditResourceFloorplan(properties: Properties) {
  const { model } = properties.resolve
  return (
    <ReadFirst
      title={getTitle(model.name)}
      read={() => readPlaceOnPlan(model)}
      failure={t('MAPS.EDITOR.FLOOR_FAILED', 'This floor didn’t load')}
    >
      {(read) => <PlanEditor {...properties} read={read} />}
    </ReadFirst>
  )
}

const PlanEditor = observer(function PlanEditor({
  resolve: { model },
  read,
  close,
  dismiss,
  guard,
}: Properties & { read: DrawnPlace }) {
  const { floor } = read
  const [geoJSON, setGeoJSON] = useState(read.geoJSON)
  const [isDrawing, setIsDrawing] = useState(!read.geoJSON)
  const [api, setApi] = useState<FloorPlanEditorApi>()
  const isChanged = geoJSON !== read.geoJSON
  useEffect(() => guard(isChanged ? askToLeave : undefined), [guard, isChanged])

  const hasShape = Boolean(geoJSON)
  const isPoint = model.type === 'POI'
  useEffect(() => {
    if (!api) return undefined
    if (isDrawing) {
      api.createNewItem(isPoint ? 'point' : 'trace')
      return api.cancelNewItem
    }
    if (!hasShape) return undefined
    api.selectItems([ownId])
    api.enableItemShapeEditing(ownId, true)
    return () => api.enableItemShapeEditing(ownId, false)
  }, [api, isDrawing, hasShape, isPoint])

  const plan = floor && planOf(floor)
  const { pois, metadata, theme } = plan ?? {}
  const others = useMemo(() => drawOthers(pois, model.id, { metadata, theme }), [pois, model.id, metadata, theme])
  const own = useMemo(() => drawPlace({ ...model, geoJSON }, { metadata, theme }), [model, geoJSON, metadata, theme])
  const options = useMemo(() => readPlanOptions(metadata), [metadata])

  const chooseLayer = async (id: string) => {
    const layer = floor?.layers.find((one) => one.id === id)
    if (!floor || !layer) return
    try {
      await floorLoader.loadLayerData(floor.id, layer)
      change(floor, { currentLayer: layer })
    } catch {
      notificationHelper.showError(t('RESERVATIONS.ON_PLAN.LAYER_FAILED', 'This layer didn’t load. Please try again.'))
    }
  }
  return (
    <>
      <ModalHeader subtitle={floor?.name}>{getTitle(model.name)}</ModalHeader>
      <ModalBody className={styles.body}>
        {!plan?.floorPlanUrl && (
          <EmptyState
            title={t('RESERVATIONS.ON_PLAN.NONE', 'This floor has no plan that people see')}
            text={t('MAPS.EDITOR.NO_DRAWING_HINT', 'Rooms and desks are drawn on its picture.')}
            buttonText={t('RESERVATIONS.ON_PLAN.TO_FLOOR', 'Open the floor')}
            onButtonClick={() => void floorActions.openFloorEditor(model.floorId)}
          />
        )}
        {plan?.floorPlanUrl && (
          <>
            <div className={styles.tools}>
              {!read.geoJSON && floor && floor.layers.length > 1 && (
                <Select
                  label={t('RESERVATIONS.ON_PLAN.LAYER', 'Layer')}
                  className={styles.layer}
                  options={floor.layers.map(({ id, name }) => ({ value: id, label: name }))}
                  value={floor.currentLayer?.id ?? null}
                  onChange={(id) => void chooseLayer(id)}
                />
              )}
              <Button
                category="blind"
                size="small"
                icon={PencilRuler}
                disabled={isDrawing}
                onClick={() => setIsDrawing(true)}
              >
                {hasShape
                  ? t('RESERVATIONS.ON_PLAN.DRAW_AGAIN', 'Draw it anew')
                  : t('RESERVATIONS.ON_PLAN.DRAW', 'Draw it')}
              </Button>
            </div>
            <div className={styles.plan}>
              <FloorPlanEditor
                key={plan.floorPlanUrl}
                aria-label={t('MAPS.EDITOR.PLAN_OF', 'Plan of {{floor}}', { floor: floor?.name ?? '' })}
                url={plan.floorPlanUrl}
                options={options}
                items={own ? [...others, own] : others}
                defaultView={readDefaultView(metadata)}
                onApiReady={(ready) => {
                  setApi(ready)
                  if (read.geoJSON) ready.bringIntoSight(ownId)
                }}
                onItemDrawn={({ geoJSON: drawn }) => {
                  setGeoJSON(drawn)
                  setIsDrawing(false)
                }}
                onDrawingCancelled={() => setIsDrawing(false)}
                onShapeEdited={(item) => setGeoJSON(item.geoJSON)}
              />
            </div>
          </>
        )}
      </ModalBody>
      <ModalFooter>
        <Button category="blind" onClick={() => void dismiss('cancel')}>
          {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
        {plan?.floorPlanUrl && (
          <Button
            disabled={!geoJSON || isDrawing || (read.isStored && !isChanged)}
            onClick={() => geoJSON && close({ geoJSON, layerId: floor?.currentLayer?.settingId })}
          >
            {t('RESERVATIONS.ON_PLAN.TAKE', 'Put it here')}
          </Button>
        )}
      </ModalFooter>
    </>
  )
})
