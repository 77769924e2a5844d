import { expect, test } from 'vitest'
import type { MapMetadata } from '~/data/maps/map-item'
import { DEFAULT_ZOOM, MAX_ZOOM, type PlanView } from '~/kit/floor-plan/plan-view'
import { openDialogs, registerDialogs } from '~/platform/dialogs'
import { createDefaultViewEditor } from './default-view-editor'

registerDialogs({ confirmationModal: async () => ({ default: () => null }) })

/** A plan that people have moved there. */
function lookAt(start: PlanView) {
  let view = start
  const showWhole = () => void (view = { x: 0, y: 0, zoom: DEFAULT_ZOOM })
  const metadata: MapMetadata = { scalePixels: '0.05', floorPlanDefaultZoom: '3', floorPlanDefaultPositionX: '0.5' }
  const store = {
    plan: { metadata },
    changeMetadata: (changes: MapMetadata) => void Object.assign(metadata, changes),
  }
  const editor = createDefaultViewEditor(store, () => ({
    showDefaultView: showWhole,
    poiLayerApi: { getCenterPoint: () => view, setCenterPoint: (next) => (next ? void (view = next) : showWhole()) },
  }))
  return { editor, metadata, getView: () => view }
}

test('phones get a view of their own, with four decimals', async () => {
  const { editor, metadata } = lookAt({ x: 0.123456, y: 0, zoom: 2 })
  await editor.viewModeChange('mobile')
  editor.startEditPosition()
  editor.onApplyFloorPositionClick()
  expect(metadata).toMatchObject({
    floorPlanDefaultZoom: '3',
    floorPlanDefaultZoomMobile: '2.0000',
    floorPlanDefaultPositionXMobile: '0.1235',
    floorPlanDefaultPositionYMobile: '0.0000',
  })
  expect(editor.state.isEditing).toBe(false)
  expect(editor.getStoredView()).toEqual({ x: 0.1235, y: 0, zoom: 2 })
})

test('the whole plan in the middle needs no view, and a reset drops all of them', () => {
  const { editor, metadata } = lookAt({ x: 0, y: 0, zoom: DEFAULT_ZOOM })
  editor.onApplyFloorPositionClick()
  expect(metadata).toMatchObject({ floorPlanDefaultZoom: null, floorPlanDefaultPositionX: null })

  metadata.floorPlanDefaultZoomMobile = '2'
  expect(editor.hasStoredView).toBe(true)
  editor.resetFloorPlanPositionToDefault()
  expect(editor.hasStoredView).toBe(false)
  expect(metadata.scalePixels).toBe('0.05')
})

test('before people go on, the view that they have begun to choose is taken, dropped, or still chosen', async () => {
  const { editor, metadata } = lookAt({ x: 0, y: 0, zoom: 2 })
  const ask = async (answer: (dialog: (typeof openDialogs)[number]) => unknown) => {
    const mayGoOn = editor.settle()
    await expect.poll(() => openDialogs.length).toBe(1)
    if (openDialogs[0]) answer(openDialogs[0])
    return [await mayGoOn, editor.state.isEditing, metadata.floorPlanDefaultZoom]
  }
  editor.startEditPosition()
  expect(await ask(({ props }) => props.dismiss('escape key press'))).toEqual([false, true, '3'])
  expect(await ask(({ props }) => props.close(true as never))).toEqual([true, false, '2.0000'])
  editor.startEditPosition()
  expect(await ask(({ props }) => props.dismiss('cancel'))).toEqual([true, false, '2.0000'])
})

test('a typed size ends at what the plan can show', () => {
  const { editor, getView } = lookAt({ x: 0, y: 0, zoom: 2 })
  editor.onFloorPlanPositionChange({ zoom: 99 })
  expect(getView().zoom).toBe(MAX_ZOOM)
  editor.onFloorPlanPositionChange({ zoom: 0.2 })
  expect(getView().zoom).toBe(DEFAULT_ZOOM)
})
