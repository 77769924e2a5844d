import { act, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import type { PlanPoint } from '~/platform/plan-shape'
import { OvuiFloorplanEditorV2, type FloorPlanProps } from './floor-plan'
import type { FloorPlanApi } from './floor-plan-api'
import type { FloorPlanItem } from './floor-plan-item'

const desk = (id: string, left: number, top: number, more: Partial<FloorPlanItem> = {}): FloorPlanItem => {
  const corners: PlanPoint[] = [
    [left, top],
    [left + 60, top],
    [left + 60, top + 40],
    [left, top + 40],
  ]
  const geoJSON = { type: 'Feature', geometry: { type: 'Polygon', coordinates: [corners] } } as const
  return {
    id,
    type: 'Space',
    name: id,
    status: 'free',
    clickable: true,
    geoJSON: { ...geoJSON, geometry: { type: 'Polygon', coordinates: [corners] } },
    ...more,
  }
}

describe('a floor plan', () => {
  // jsdom lays nothing out.
  beforeEach(() => {
    vi.spyOn(Element.prototype, 'clientWidth', 'get').mockReturnValue(400)
    vi.spyOn(Element.prototype, 'clientHeight', 'get').mockReturnValue(300)
    Element.prototype.setPointerCapture = () => {}
  })
  afterEach(() => vi.restoreAllMocks())

  function open(properties: Partial<FloorPlanProps<FloorPlanItem>> = {}) {
    let api: FloorPlanApi | undefined
    const onItemClick = vi.fn()
    const items = [desk('A', 10, 10), desk('B', 200, 10), desk('C', 200, 200, { clickable: false }), desk('D', 10, 230)]
    render(
      <OvuiFloorplanEditorV2
        aria-label="Floor 2"
        options={{ styles: { floorplanWidth: 400, floorplanHeight: 300 } }}
        items={items}
        onItemClick={onItemClick}
        onApiReady={(ready) => (api = ready)}
        {...properties}
      />,
    )
    if (!api) throw new Error('No api')
    const plan = screen.getByLabelText('Floor 2')
    const shapeOf = (id: string) => plan.querySelector(`[data-item="${id}"]`)
    return { api, items, plan, onItemClick, shapeOf }
  }

  it('draws one place again when its record changed in place', () => {
    const { api, items, shapeOf } = open()
    const [first, second] = items
    if (!first || !second) throw new Error('No places')
    for (const item of [first, second]) item.style = { fill: 'red' }
    act(() => api.updateItem(first))
    expect(shapeOf('A')?.getAttribute('fill')).toBe('red')
    expect(shapeOf('B')?.getAttribute('fill')).not.toBe('red')
  })

  it('leads the keyboard from place to place, and reads them out', () => {
    const { plan, onItemClick, items, api } = open()
    const press = (key: string) => {
      fireEvent.keyDown(plan, { key })
      return screen.getByRole('status').textContent
    }
    expect(press('ArrowDown')).toBe('B, free')
    expect(press('ArrowLeft')).toBe('A, free')
    expect(press('ArrowDown')).toBe('D, free')
    expect(press('ArrowRight'), 'C takes no taps').toBe('D, free')
    press('Enter')
    expect(onItemClick).toHaveBeenCalledWith(items[3], expect.anything())
    press('+')
    expect(api.poiLayerApi.getZoom()).toBeCloseTo(1.2)
    press('-')
    press('-')
    expect(api.poiLayerApi.getZoom()).toBe(1)
  })

  it('moves under a finger', () => {
    const { api, plan, onItemClick, shapeOf } = open()
    const drag = (from: Element) => {
      const before = api.poiLayerApi.getViewportInfo().zoom.position.x
      fireEvent.pointerDown(from, { pointerId: 1, clientX: 100, clientY: 100 })
      for (const clientX of [120, 150]) fireEvent.pointerMove(from, { pointerId: 1, clientX, clientY: 100 })
      fireEvent.pointerUp(from, { pointerId: 1 })
      fireEvent.click(from, { clientX: 150, clientY: 100 })
      return api.poiLayerApi.getViewportInfo().zoom.position.x - before
    }
    const desk = shapeOf('A') ?? plan
    expect(drag(desk), 'all of it is in sight').toBe(0)
    api.setZoom(2)
    expect(drag(desk)).toBe(50)
    expect(onItemClick).not.toHaveBeenCalled()
  })

  it('zooms in on two taps, up to the most that is allowed', () => {
    const { api, plan } = open()
    api.setZoom(6)
    for (const time of [0, 1]) fireEvent.click(plan, { clientX: 200 + time, clientY: 150 })
    expect(api.poiLayerApi.getZoom()).toBe(10)
  })

  it('looks where it was told to before it had a size', () => {
    vi.spyOn(Element.prototype, 'clientWidth', 'get').mockReturnValue(0)
    let measure = () => {}
    vi.stubGlobal(
      'ResizeObserver',
      class {
        constructor(callback: () => void) {
          measure = callback
        }
        observe() {}
        disconnect() {}
      },
    )
    const { api } = open()
    api.zoomInToItem('A')
    vi.spyOn(Element.prototype, 'clientWidth', 'get').mockReturnValue(400)
    measure()
    expect(api.poiLayerApi.getZoom()).toBeGreaterThan(3)
    vi.unstubAllGlobals()
  })
})
