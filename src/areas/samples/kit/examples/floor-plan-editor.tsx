/*
 * Lets people draw on two floor plans, a small one with a picture and a way, and a large one with
 * 3,000 places. The wrapper around each plan owns the items and the selected ids, while the plan
 * draws them and reports clicks, finished drawings and edited shapes. Commands go the other way,
 * through an api object that the plan hands over when it is ready. Until then the tools do
 * nothing, as calls on the missing api are skipped.
 */
import { useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { FloorPlanEditor } from '~/kit/floor-plan/editing/floor-plan-editor'
import type { DrawingKind, FloorPlanEditorApi } from '~/kit/floor-plan/editing/floor-plan-editor-api'
import { alignShapesHorizontalGeoJson } from '~/kit/floor-plan/editing/plan-geometry'
import type { FloorPlanItem } from '~/kit/floor-plan/floor-plan-item'
import { colors } from '~/kit/styles/tokens'
import type { PlanShape } from '~/platform/plan-shape'
import type { KitExample } from '../kit-example'
import { area, picture } from '../small-floor'
import { State, StateGrid } from '../state'
import * as styles from './floor-plans.css'

export const example: KitExample = { group: 'Booking', title: 'Drawing on a floor plan', Example: FloorPlanEditors }

function FloorPlanEditors() {
  return (
    <StateGrid>
      <State wide name="A small floor with a way">
        <Editor name="Small floor" url={picture} start={fewPlaces} />
      </State>
      <State wide name="3,000 places">
        <Editor name="Large floor" options={largeFloor} start={manyPlaces} />
      </State>
    </StateGrid>
  )
}

interface Props {
  name: string
  url?: string
  options?: typeof largeFloor
  start: readonly FloorPlanItem[]
}

/** What a page adds to the plan: it keeps the items, and says which are selected. */
function Editor({ name, url, options, start }: Props) {
  // The start items count for the first render only; from then on this state is the truth, and
  // edits that aren't written back to it are lost to the page.
  const [items, setItems] = useState(start)
  const [api, setApi] = useState<FloorPlanEditorApi>()
  const [selected, setSelected] = useState<readonly string[]>([])

  // Swaps items for their changed versions by id and keeps their places in the list. Ids that
  // aren't in the list are ignored, so this can't add anything. It works on the state as it is
  // when the update runs, so several calls in a row don't overwrite each other.
  const replace = (...changed: FloorPlanItem[]) =>
    setItems((before) => before.map((item) => changed.find(({ id }) => id === item.id) ?? item))

  // Keeps the selection here for align and passes it on to the plan. Shape editing goes with a
  // single selected item: with ['2.01'] the flag is true, with ['2.01', '2.02'] it is false.
  function select(ids: readonly string[]) {
    const [first = ''] = ids
    setSelected(ids)
    api?.selectItems(ids)
    api?.enableItemShapeEditing(first, ids.length === 1)
  }

  // Hands over the current way with each start, whatever the kind, so that the plan knows the
  // existing path.
  const draw = (kind: DrawingKind) => api?.createNewItem(kind, { path: items.filter(({ id }) => id === 'way') })

  // Takes in a finished drawing. There is one way at most, under a fixed id, so a drawn path
  // replaces its shape, whereas the other kinds become new items.
  function add({ kind, geoJSON }: { kind: DrawingKind; geoJSON: PlanShape }) {
    if (kind === 'path') {
      replace({ ...way, geoJSON })
      return
    }
    const place: FloorPlanItem = { ...looks[kind], id: crypto.randomUUID(), clickable: true, geoJSON }
    // Zones go to the front of the list and desks and lifts to its end, so a zone comes before the
    // places that it may surround.
    setItems((before) => (kind === 'polygon' ? [place, ...before] : [...before, place]))
    // Starts the next drawing of the same kind, so that people can draw several desks without
    // pressing the button again.
    draw(kind)
  }

  // The aligning call returns nothing that is used here; the shapes are read again from the same
  // array afterwards. They find their items by index, which needs a shape on each selected item,
  // because flatMap drops missing ones. The items made here all have one.
  function align() {
    const places = items.filter(({ id }) => selected.includes(id))
    const shapes = places.flatMap(({ geoJSON }) => geoJSON ?? [])
    alignShapesHorizontalGeoJson(shapes)
    replace(...places.map((place, index) => ({ ...place, geoJSON: shapes[index] })))
  }

  return (
    <>
      <div className={styles.tools}>
        <Button size="small" category="blind" onClick={() => draw('trace')}>
          Draw desks
        </Button>
        <Button size="small" category="blind" onClick={() => draw('point')}>
          Draw lifts
        </Button>
        <Button size="small" category="blind" onClick={() => draw('polygon')}>
          Draw zones
        </Button>
        <Button size="small" category="blind" onClick={() => draw('path')}>
          Draw a way
        </Button>
        <Button size="small" category="blind" onClick={align}>
          Put in a row
        </Button>
        <Button size="small" category="blind" onClick={() => api?.removeSelectedPathParts()}>
          Remove from the way
        </Button>
      </div>
      <div className={styles.plan}>
        <FloorPlanEditor
          aria-label={name}
          url={url}
          options={options}
          items={items}
          pathReach={150}
          onApiReady={setApi}
          onItemDrawn={add}
          onShapeEdited={(item) => replace(item)}
          onItemClick={({ id }, { shiftKey }) => select(shiftKey ? [...selected, id] : [id])}
          onPathClick={(line) => {
            // Calls the selection of nodes with nothing before it selects the line; the handler
            // for nodes does the same the other way round.
            api?.selectPathNodes()
            api?.selectPathLines([line])
          }}
          onPathNodeClick={(node) => {
            api?.selectPathLines()
            api?.selectPathNodes([node])
          }}
        />
      </div>
    </>
  )
}

/**
 * What a new item of each kind starts with; the id and the shape come when it is drawn. There is
 * no entry for a path, as add returns before it looks here.
 */
const looks = {
  trace: { type: 'Space', name: 'New desk' },
  point: { type: 'POI', name: 'Lift', style: { fill: colors.neutral700 } },
  polygon: { type: 'Zone', name: 'New zone', style: { fill: colors.brandPale, centerOverlayHorizontally: false } },
} satisfies Partial<Record<DrawingKind, Omit<FloorPlanItem, 'id'>>>

/**
 * Two lines that meet at [470, 300]: one runs across with that point as its middle node, the other
 * branches off from it. The id is what draw filters by and what lets replace find the way again.
 */
const way: FloorPlanItem = {
  id: 'way',
  type: 'Path',
  clickable: true,
  geoJSON: {
    type: 'Feature',
    geometry: {
      type: 'MultiLineString',
      coordinates: [
        [
          [60, 300],
          [470, 300],
          [880, 300],
        ],
        [
          [470, 300],
          [470, 560],
        ],
      ],
    },
  },
}

const desk = (id: string, left: number, top: number, width: number, height: number): FloorPlanItem => ({
  id,
  type: 'Space',
  name: id,
  clickable: true,
  geoJSON: area(left, top, width, height),
})

const fewPlaces = [
  { ...desk('Alder', 36, 36, 260, 200), showResourceEntryMarker: true },
  { ...desk('Birch', 330, 36, 260, 200), showResourceEntryMarker: true },
  desk('2.01', 60, 360, 100, 60),
  desk('2.02', 190, 380, 100, 60),
  desk('2.03', 260, 460, 100, 60),
  way,
]

/**
 * The width and height of a plan without a picture, wide enough for the grid of desks below.
 */
const largeFloor = { styles: { floorplanWidth: 4000, floorplanHeight: 2800 } }

/**
 * Fills 50 rows of 60 desks. Index 61 gives row 1 and column 1, hence the id "2.2" at left 95 and
 * top 84. The last desk ends at 3921 across and 2716 down, so all of them fit into 4000 by 2800;
 * check this when you change a step or the count.
 */
const manyPlaces = Array.from({ length: 3000 }, (_, index) => {
  const [row, column] = [Math.floor(index / 60), index % 60]
  return desk(`${row + 1}.${column + 1}`, 30 + column * 65, 30 + row * 54, 56, 40)
})
