/*
 * Shows floor plans that are read and not drawn on: a large one whose desks can be picked, a small
 * one over a picture, and a still one framed on a single desk. Items and options are built once
 * for the module, so renders after a click pass the same objects down. The plans hand over an api
 * when they are ready, and selecting and zooming go through it.
 */
import { Wrench } from 'lucide-react'
import { useState } from 'react'
import { OvuiFloorplanEditorV2 } from '~/kit/floor-plan/floor-plan'
import type { FloorPlanApi } from '~/kit/floor-plan/floor-plan-api'
import type { FloorPlanItem, FloorPlanItemStyle } from '~/kit/floor-plan/floor-plan-item'
import { colors } from '~/kit/styles/tokens'
import type { KitExample } from '../kit-example'
import { pictureOf } from '../sample-pictures'
import { State, StateGrid } from '../state'
import { area, kinds, picture } from '../small-floor'
import * as styles from './floor-plans.css'

export const example: KitExample = { group: 'Booking', title: 'Floor plans', Example: FloorPlans }

function FloorPlans() {
  const [picked, setPicked] = useState('')
  const [api, setApi] = useState<FloorPlanApi>()

  // Keeps the name for the heading and selects by id, as the two differ: the item with the id "27"
  // is called "1.27". An item without a name leaves the heading as it is before a pick.
  function pick({ id, name = '' }: FloorPlanItem) {
    setPicked(name)
    api?.selectItems([id])
  }

  return (
    <StateGrid>
      <State wide name={picked ? `2,000 places: desk ${picked} is picked` : '2,000 places'}>
        <div className={styles.plan}>
          <OvuiFloorplanEditorV2
            aria-label="Plan of a large floor"
            options={largeFloor}
            items={places}
            onApiReady={setApi}
            onItemClick={pick}
          />
        </div>
      </State>
      <State wide name="A picture, with one of each kind">
        <div className={styles.plan}>
          <OvuiFloorplanEditorV2 aria-label="Plan of a small floor" url={picture} items={kinds} />
        </div>
      </State>
      <State wide name="Still, framed on one place">
        <div className={styles.framed}>
          <OvuiFloorplanEditorV2
            aria-label="Where desk 1.27 is"
            options={stillFloor}
            items={fewPlaces}
            onApiReady={frameOnePlace}
          />
        </div>
      </State>
    </StateGrid>
  )
}

const largeFloor = { styles: { floorplanWidth: 4000, floorplanHeight: 2800 } }
const stillFloor = { ...largeFloor, isStill: true }

/**
 * Runs when the still plan is ready, and needs no state because nothing changes afterwards. The id
 * "27" belongs to index 26, in the first row and column 27, which is the desk 1.27 that the label
 * names.
 */
function frameOnePlace(api: FloorPlanApi) {
  api.zoomInToItem('27', 0.2)
  api.selectItems(['27'])
}

/**
 * The order counts, as places picks by index: 0 is free, 1 taken, 2 closed. A closed desk has no
 * clickable flag.
 */
const looks: readonly (Pick<FloorPlanItem, 'status' | 'avatars' | 'clickable'> & { style: FloorPlanItemStyle })[] = [
  { status: 'free', clickable: true, style: { stroke: colors.positive, color: colors.positive } },
  {
    status: 'taken',
    clickable: true,
    avatars: [{ name: 'Jonas Lindqvist', photo: pictureOf('Jonas Lindqvist') }],
    style: { fill: colors.neutral100, stroke: colors.neutral300, showLabel: false },
  },
  {
    status: 'closed',
    style: {
      fill: colors.neutral200,
      stroke: colors.neutral300,
      color: colors.neutral600,
      icon: Wrench,
      showLabel: false,
    },
  },
]

/** Twenty rows of fifty pairs, face to face. */
const places = Array.from({ length: 2000 }, (_, index): FloorPlanItem => {
  const [row, column] = [Math.floor(index / 50), index % 50]
  // Each second row is followed by an aisle of 34. Rows 0 and 1 start at 30 and 82, which leaves 6
  // between desks 46 high; row 2 starts at 30 + 104 + 34 = 168, which leaves 40. The last desk
  // ends at 3967 across and 2750 down, inside the 4000 by 2800 of the plan.
  const [left, top] = [30 + column * 79, 30 + row * 52 + Math.floor(row / 2) * 34]
  // Multiples of 17 are tested first, so index 51, which 3 divides too, is closed and not taken.
  // Index 3 is taken and index 1 is free.
  const look = looks[index % 17 === 0 ? 2 : index % 3 === 0 ? 1 : 0]
  return {
    id: String(index + 1),
    type: 'Space',
    name: `${row + 1}.${column + 1}`,
    geoJSON: area(left, top, 66, 46),
    ...look,
  }
})

/**
 * The first four rows, which include the framed desk.
 */
const fewPlaces = places.slice(0, 200)
