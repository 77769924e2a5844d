import { observer } from 'mobx-react-lite'
import { type KeyboardEvent, type MouseEvent, type RefObject, useEffect, useMemo, useRef, useState } from 'react'
import { FloorPlanEditor } from '~/kit/floor-plan/editing/floor-plan-editor'
import type { FloorPlanEditorApi } from '~/kit/floor-plan/editing/floor-plan-editor-api'
import { Spinner } from '~/kit/feedback/spinner'
import { readDefaultView, readPlanOptions } from '~/parts/floor-plan/default-view'
import { spinner } from '~/parts/floor-plan/floor-plan-viewer.css'
import { readPathReach } from '~/parts/floor-plan/wayfinding/building-map'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import type { EditorView } from '../editor-view'
import type { FloorDrawing } from '../store/drawing-tools'
import type { FloorStore } from '../store/floor-store'
import { MapFloorBuildingEntrance, type EntranceQuestion } from './building-entrance'
import * as styles from './editor-plan.css'
import { type EditorItem, createItemDrawer, pathItemId } from './plan-items'
import { PlanNotes } from './plan-notes'
import { EditorTools } from './editor-tools'

interface Props {
  store: FloorStore
  view: EditorView
}

/** The plan with whatever can be done on it now. */
export const EditorPlan = observer(function EditorPlan({ store, view }: Props) {
  const [drawItems] = useState(createItemDrawer)
  const [question, setQuestion] = useState<EntranceQuestion>()
  const { floor, plan, currentLayerId, activeMenu, isLoading } = store
  const { state, defaultView } = view
  const metadata = plan?.metadata
  const options = useMemo(() => readPlanOptions(metadata), [metadata])
  const place = useRef<HTMLDivElement>(null)
  usePlanState(store, view)
  useChoiceInSight(place, store, view)

  const isMore = (event: MouseEvent | KeyboardEvent) => event.ctrlKey || event.metaKey || state.isChoosingMore
  const pick = (item: EditorItem, event: MouseEvent | KeyboardEvent) => {
    if (activeMenu !== 'path') return store.select(item.id, isMore(event))
    clearPathParts(view)
    setQuestion({ poiId: item.id, point: placeOf(event) })
  }
  const { viewMode, isEditing } = defaultView.state
  const isFramed = isEditing || viewMode === 'mobile'
  return (
    <section aria-label={t('MAPS.EDITOR.PLAN', 'Plan')} className={styles.whole} aria-busy={isLoading}>
      <div ref={place} className={styles.place}>
        <div
          className={`${styles.plan} ${isFramed ? styles.framed[viewMode] : ''}`}
          onPointerUp={defaultView.onFpeZoomUpdate}
          onWheel={defaultView.onFpeZoomUpdate}
          onKeyUp={defaultView.onFpeZoomUpdate}
        >
          {plan && (
            <FloorPlanEditor<EditorItem>
              // Another drawing opens afresh, and so does one that is asked for again.
              key={`${currentLayerId} ${plan.floorPlanUrl} ${state.drawingAttempts}`}
              aria-label={t('MAPS.EDITOR.PLAN_OF', 'Plan of {{floor}}', { floor: floor?.name ?? '' })}
              url={plan.floorPlanUrl}
              options={options}
              items={drawItems(store)}
              pathReach={store.path ? readPathReach(store.path, metadata) : undefined}
              defaultView={activeMenu === 'preview' ? readDefaultView(metadata) : defaultView.getStoredView()}
              onApiReady={view.setApi}
              onFloorPlanFailed={() => change(state, { lostDrawing: plan.floorPlanUrl ?? undefined })}
              onZoomChange={(zoom) => {
                change(state, { zoom })
                defaultView.onFpeZoomUpdate()
              }}
              onItemClick={pick}
              onItemDrawn={({ geoJSON }) => {
                // People see at once what they can settle about it, and may draw the next.
                const id = store.onFpeNewItem(geoJSON)
                if (id) store.select(id)
                if (store.drawing && state.api) draw(state.api, store.drawing, store)
              }}
              onDrawingCancelled={store.stopDrawing}
              onShapeEdited={({ id, geoJSON }) => {
                if (!geoJSON) return
                if (id === pathItemId) store.changePath(geoJSON)
                else store.onItemEditShapeEvent(id, geoJSON)
              }}
              onPathClick={(line, event) => {
                const { getSelectedPathLines, selectPathLines, selectPathNodes } = state.api ?? {}
                const isJoining = event.shiftKey || isMore(event)
                if (!isJoining) selectPathNodes?.()
                selectPathLines?.(isJoining ? toggle(getSelectedPathLines?.() ?? [], line) : [line])
              }}
              onPathNodeClick={(node, event) => {
                const { getSelectedPathNodes, selectPathLines, selectPathNodes } = state.api ?? {}
                const isJoining = event.shiftKey || isMore(event)
                if (!isJoining) selectPathLines?.()
                selectPathNodes?.(isJoining ? toggle(getSelectedPathNodes?.() ?? [], node) : [node])
              }}
            />
          )}
        </div>
        {isLoading && <Spinner size="large" className={spinner} />}
        <PlanNotes store={store} view={view} />
      </div>
      <EditorTools store={store} view={view} />
      <MapFloorBuildingEntrance store={store} question={question} onClose={() => setQuestion(undefined)} />
    </section>
  )
})

/** Keeps the plan to what is chosen, drawn and reshaped. */
function usePlanState(store: FloorStore, { state }: EditorView): void {
  const { api } = state
  const { drawing, selection, activeMenu } = store
  useEffect(() => void api?.selectItems([...selection]), [api, selection])

  useEffect(() => {
    if (!api || !drawing) return undefined
    draw(api, drawing, store)
    return api.cancelNewItem
  }, [api, drawing, store])

  // The corners of a single choice can be dragged at once.
  const shaped = activeMenu !== 'path' && !drawing && selection.length === 1 ? selection[0] : undefined
  useEffect(() => {
    if (!api || !shaped) return undefined
    api.enableItemShapeEditing(shaped, true)
    return () => api.enableItemShapeEditing(shaped, false)
  }, [api, shaped])
}

/** On a phone, the panel of what is chosen takes a part of the plan. */
function useChoiceInSight(place: RefObject<Element | null>, { selection }: FloorStore, { state }: EditorView): void {
  const { api } = state
  const chosen = selection.at(-1)
  useEffect(() => {
    if (!api || !chosen || !place.current) return undefined
    const observer = new ResizeObserver(() => api.bringIntoSight(chosen))
    observer.observe(place.current)
    return () => observer.disconnect()
  }, [place, api, chosen])
}

const draw = (api: FloorPlanEditorApi<EditorItem>, { fpeType }: FloorDrawing, { path }: FloorStore): void =>
  api.createNewItem(fpeType, fpeType === 'path' && path ? { path: [{ geoJSON: path }] } : undefined)

/** Lines and points of ways are known by their records. */
const toggle = <Part,>(chosen: readonly Part[], part: Part): Part[] =>
  chosen.includes(part) ? chosen.filter((one) => one !== part) : [...chosen, part]

function clearPathParts(view: EditorView): void {
  view.state.api?.selectPathLines()
  view.state.api?.selectPathNodes()
}

/** With the keyboard, a menu opens in the middle of the plan, where the place was brought into sight. */
function placeOf(event: MouseEvent | KeyboardEvent) {
  if ('clientX' in event) return { x: event.clientX, y: event.clientY }
  const { left, top, width, height } = event.currentTarget.getBoundingClientRect()
  return { x: left + width / 2, y: top + height / 2 }
}
