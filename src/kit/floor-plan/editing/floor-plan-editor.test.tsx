/*
 * Drives the rendered editor with pointer, click and key events and checks the shapes it reports.
 * Each test calls open, which renders one editor and returns its api, gesture helpers and mocks;
 * drawn and edited read the last shape handed to onItemDrawn or onShapeEdited. Steps within a test
 * build on each other, so dropping or moving one changes the numbers that later steps expect.
 */
import { act, fireEvent, screen } from '@testing-library/react'
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import type { PlanPoint, PlanShape } from '~/platform/plan-shape'
import { drawWithTexts } from '~/testing/texts'
import type { FloorPlanItem } from '../floor-plan-item'
import { FloorPlanEditor } from './floor-plan-editor'
import type { FloorPlanEditorApi } from './floor-plan-editor-api'

/**
 * A polygon ring ends where it began, so the first corner is repeated here and the tests list each
 * corner once.
 */
const outline = (...corners: PlanPoint[]): PlanShape => ({
  type: 'Feature',
  properties: {},
  geometry: { type: 'Polygon', coordinates: [[...corners, ...corners.slice(0, 1)]] },
})
const ways = (...coordinates: PlanPoint[][]): PlanShape => ({
  type: 'Feature',
  properties: {},
  geometry: { type: 'MultiLineString', coordinates },
})
const desk: FloorPlanItem = {
  id: 'desk',
  type: 'Space',
  name: 'Desk',
  clickable: true,
  geoJSON: outline([100, 100], [200, 100], [200, 160], [100, 160]),
}
/**
 * The second way begins at a point of the first. The third begins at (110, 250), between two
 * points of the first, halfway from 20 to 200; the test that moves a point relies on both.
 */
const path: FloorPlanItem = {
  id: 'path',
  type: 'Path',
  clickable: true,
  geoJSON: ways(
    [
      [20, 250],
      [200, 250],
      [380, 250],
    ],
    [
      [200, 250],
      [200, 290],
    ],
    [
      [110, 250],
      [110, 200],
    ],
  ),
}

describe('drawing on a floor plan', () => {
  // jsdom lays nothing out. One pixel of the screen is one of the plan.
  beforeEach(() => {
    // Matches the plan's own 400 by 300 given in open, which keeps screen and plan numbers equal.
    vi.spyOn(Element.prototype, 'clientWidth', 'get').mockReturnValue(400)
    vi.spyOn(Element.prototype, 'clientHeight', 'get').mockReturnValue(300)
    // jsdom has no such method. It is assigned rather than spied on, so restoreAllMocks leaves it
    // in place.
    Element.prototype.setPointerCapture = () => {}
  })
  afterEach(() => vi.restoreAllMocks())

  function open(items: FloorPlanItem[] = [desk]) {
    let api: FloorPlanEditorApi | undefined
    const heard = {
      onItemDrawn: vi.fn<(drawn: { geoJSON: PlanShape }) => void>(),
      onDrawingCancelled: vi.fn<() => void>(),
      onShapeEdited: vi.fn<(item: FloorPlanItem) => void>(),
      onItemClick: vi.fn<(item: FloorPlanItem) => void>(),
      onPathClick: vi.fn<Parameters<typeof FloorPlanEditor>[0]['onPathClick'] & {}>(),
      onPathNodeClick: vi.fn<Parameters<typeof FloorPlanEditor>[0]['onPathNodeClick'] & {}>(),
    }
    drawWithTexts(
      <FloorPlanEditor
        aria-label="Floor 2"
        options={{ styles: { floorplanWidth: 400, floorplanHeight: 300 } }}
        items={items}
        onApiReady={(ready) => (api = ready)}
        {...heard}
      />,
    )
    // The api has to arrive while rendering, since the helpers below use it straight away.
    if (!api) throw new Error('No api')
    const plan = screen.getByRole('application')
    const at = ([clientX, clientY]: PlanPoint, pointerId = 1) => ({ clientX, clientY, pointerId, button: 0 })
    // With a single point this is a tap. The click comes last, as in a browser, because taps on
    // ways are heard through it.
    const drag = (from: PlanPoint, ...to: PlanPoint[]) => {
      fireEvent.pointerDown(plan, at(from))
      for (const point of to) fireEvent.pointerMove(plan, at(point))
      fireEvent.pointerUp(plan, at(to.at(-1) ?? from))
      fireEvent.click(plan, at(to.at(-1) ?? from))
    }
    const press = (...keys: string[]) => keys.forEach((key) => fireEvent.keyDown(plan, { key }))
    const drawn = () => heard.onItemDrawn.mock.lastCall?.[0].geoJSON
    const edited = () => heard.onShapeEdited.mock.lastCall?.[0].geoJSON
    return { api, plan, at, drag, press, drawn, edited, ...heard }
  }

  it('makes outlines of a drag, of taps and of keys', () => {
    // 40 by 20 around (200, 150), the centre of the plan, so that a new place cannot go there.
    const inTheMiddle = { ...desk, geoJSON: outline([180, 140], [220, 140], [220, 160], [180, 160]) }
    const { api, drag, press, drawn, onDrawingCancelled } = open([inTheMiddle])
    const draw = (kind: 'trace' | 'point' = 'trace') => act(() => api.createNewItem(kind))
    draw()
    // Only the start and the end count: they are opposite corners of the rectangle, and the point
    // between them leaves no trace.
    drag([260, 200], [250, 190], [220, 170])
    expect(drawn()).toEqual(outline([260, 200], [220, 200], [220, 170], [260, 170]))

    draw()
    for (const corner of [
      [10, 10],
      [60, 10],
      [60, 50],
      [11, 12],
    ] satisfies PlanPoint[])
      drag(corner)
    // The last tap at (11, 12) is about 2 pixels from (10, 10), near enough to close the outline
    // without adding a corner.
    expect(drawn(), 'the first corner closes it').toEqual(outline([10, 10], [60, 10], [60, 50]))
    draw()
    for (const corner of [
      [10, 10],
      [10, 10],
      [60, 10],
      [60, 50],
      [60, 50],
    ] satisfies PlanPoint[])
      drag(corner)
    // Tapping the first corner twice neither closes the outline nor doubles the corner; the second
    // tap on (60, 50) closes it.
    expect(drawn(), 'two taps close it').toEqual(outline([10, 10], [60, 10], [60, 50]))

    draw()
    press('Enter')
    // The last outline was 50 by 40. Placed at (200, 150) it would cover the one there; 22 up, its
    // bottom at 148 still passes the top at 140; 44 up, it ends at 126 and is free. These are the
    // steps of findFreeSpot, 0.55 of the height each.
    expect(drawn(), 'as large as the last one, and beside what lies in the middle').toEqual(
      outline([175, 86], [225, 86], [225, 126], [175, 126]),
    )
    draw('point')
    drag([390, 290], [500, 310])
    // Each coordinate is limited by itself: 500 becomes 400 and 310 becomes 300.
    expect(drawn()?.geometry, 'never off the plan').toEqual({ type: 'Point', coordinates: [400, 300] })
    draw()
    press('Escape')
    expect(onDrawingCancelled).toHaveBeenCalled()
  })

  it('moves the plan with two fingers, and forgets what the first had begun', () => {
    const { api, plan, at, onItemDrawn } = open()
    api.setZoom(3)
    act(() => api.createNewItem('trace'))
    const finger = (id: number, point: PlanPoint) => ({ ...at(point, id), pointerType: 'touch' })
    const before = api.poiLayerApi.getViewportInfo().zoom.position.x
    fireEvent.pointerDown(plan, finger(1, [100, 100]))
    fireEvent.pointerMove(plan, finger(1, [140, 140]))
    fireEvent.pointerDown(plan, finger(2, [200, 200]))
    // Both fingers go 20 to the right once the second is down, so their distance ends as it was
    // and the plan only shifts.
    fireEvent.pointerMove(plan, finger(1, [160, 140]))
    fireEvent.pointerMove(plan, finger(2, [220, 200]))
    fireEvent.pointerUp(plan, finger(1, [160, 140]))
    fireEvent.pointerUp(plan, finger(2, [220, 200]))
    expect(api.poiLayerApi.getViewportInfo().zoom.position.x).toBeGreaterThan(before)
    // The first finger had already crossed 40 by 40 pixels, which alone would have made an
    // outline.
    expect(onItemDrawn).not.toHaveBeenCalled()
    // The hint shows that drawing is still on and can start afresh.
    expect(screen.getByText('Drag across it, or tap its corners')).toBeTruthy()
  })

  it('moves a place, and its corners', () => {
    const { api, drag, edited, onItemClick, onShapeEdited } = open()
    act(() => api.enableItemShapeEditing('desk', true))
    drag([100, 100], [80, 90])
    expect(edited()).toEqual(outline([80, 90], [200, 100], [200, 160], [100, 160]))
    // (200, 130) is the middle of the side from (200, 100) to (200, 160).
    drag([200, 130], [230, 130])
    expect(edited(), 'a side gets a corner').toEqual(outline([80, 90], [200, 100], [230, 130], [200, 160], [100, 160]))
    // The corner ends about 3 pixels from (200, 160) and merges with it.
    drag([230, 130], [202, 158])
    expect(edited(), 'a corner on the next one goes').toEqual(outline([80, 90], [200, 100], [200, 160], [100, 160]))
    // Asks for a shift of (-100, -110). The outline begins at x 80 and y 90, so it moves by (-80,
    // -90) and keeps its form.
    drag([150, 130], [50, 20])
    expect(edited(), 'all of it stays on the plan').toEqual(outline([0, 0], [120, 10], [120, 70], [20, 70]))
    const times = onShapeEdited.mock.calls.length
    // A tap inside moves nothing, so no edit may be reported.
    drag([60, 40])
    expect(onShapeEdited).toHaveBeenCalledTimes(times)

    // Corners are counted from 1 in the label: this is (120, 10), and Shift with an arrow moves it
    // by 10.
    fireEvent.keyDown(screen.getByRole('button', { name: 'Corner 2 of 4' }), { key: 'ArrowDown', shiftKey: true })
    expect(edited()).toEqual(outline([0, 0], [120, 20], [120, 70], [20, 70]))
    fireEvent.keyDown(screen.getByRole('button', { name: 'Corner 2 of 4' }), { key: 'Delete' })
    expect(edited()).toEqual(outline([0, 0], [120, 70], [20, 70]))
    expect(api.moveItem('desk', { x: 30, y: 40 })?.geoJSON).toEqual(outline([30, 40], [150, 110], [50, 110]))
    expect(onItemClick).not.toHaveBeenCalled()
  })

  it('joins new ways to the old ones, and takes out and moves their parts', () => {
    const { api, drag, drawn, edited, onPathClick, onPathNodeClick } = open([desk, path])
    // The existing way is handed over, so the result holds its lines as well as the new one.
    act(() => api.createNewItem('path', { path: [path] }))
    for (const point of [
      [150, 160],
      [152, 245],
      [152, 245],
    ] satisfies PlanPoint[])
      drag(point)
    // (152, 245) lies 5 from the line at y 250 and is brought onto it. The second tap there ends
    // the way.
    expect(drawn()).toEqual(
      ways(
        [
          [20, 250],
          [200, 250],
          [380, 250],
        ],
        [
          [200, 250],
          [200, 290],
        ],
        [
          [110, 250],
          [110, 200],
        ],
        [
          [150, 160],
          [152, 250],
        ],
      ),
    )

    drag([300, 252])
    const [line] = onPathClick.mock.lastCall ?? []
    act(() => line && api.selectPathLines([line]))
    // Taking out the piece from (200, 250) to (380, 250) leaves (380, 250) alone, and a single
    // point is no line, so it goes too.
    act(() => api.removeSelectedPathParts())
    const left = ways(
      [
        [20, 250],
        [200, 250],
      ],
      [
        [200, 250],
        [200, 290],
      ],
      [
        [110, 250],
        [110, 200],
      ],
    )
    expect(edited()).toEqual(left)

    drag([200, 250])
    const [node] = onPathNodeClick.mock.lastCall ?? []
    act(() => node && api.selectPathNodes([node]))
    // The shift is (30, -30). The way at (110, 250) hangs halfway along the pulled line and gets
    // half of it, (15, -15), which makes (125, 235).
    drag([200, 250], [230, 220])
    expect(edited(), 'all lines that meet there follow').toEqual(
      ways(
        [
          [20, 250],
          [230, 220],
        ],
        [
          [230, 220],
          [200, 290],
        ],
        [
          [125, 235],
          [110, 200],
        ],
      ),
    )
    // The edit makes new node records, so this checks that the selection was carried over to the
    // new one.
    expect(api.getSelectedPathNodes()).toMatchObject([{ x: 230, y: 220 }])
  })
})
