/*
 * Describes a small made-up floor: a background drawing and the zones, rooms, markers and walking
 * path that lie on it. The drawing is an SVG of 940 by 620 packed into a data address, encoded
 * because a bare # in its colours would end the address early. The items are GeoJSON features
 * whose numbers fit that same drawing, with y growing downwards, so a change to its size means
 * moving them too.
 */
import { ArrowUpDown, Coffee, Presentation } from 'lucide-react'
import type { FloorPlanItem } from '~/kit/floor-plan/floor-plan-item'
import { colors } from '~/kit/styles/tokens'
import type { PlanPoint } from '~/platform/plan-shape'
import { pictureOf } from './sample-pictures'

/** Walls and windows, as an organisation's own picture of its floor. */
export const picture = `data:image/svg+xml,${encodeURIComponent(
  `<svg xmlns="http://www.w3.org/2000/svg" width="940" height="620">
    <rect x="4" y="4" width="932" height="612" rx="28" fill="#fff" stroke="#c4cede" stroke-width="8"/>
    <path d="M60 614h200M320 614h200M580 614h200" stroke="#7db4ee" stroke-width="6"/>
  </svg>`,
)}`

/**
 * Builds a rectangle from its top left corner and its size.
 */
export const area = (left: number, top: number, width: number, height: number): FloorPlanItem['geoJSON'] => {
  // For Alder, area(36, 24, 260, 140) gives right 296 and bottom 164.
  const [right, bottom] = [left + width, top + height]
  // The first corner comes again at the end because GeoJSON wants a polygon's ring closed.
  const corners: PlanPoint[] = [
    [left, top],
    [right, top],
    [right, bottom],
    [left, bottom],
    [left, top],
  ]
  // The extra brackets are needed since a polygon holds a list of rings, the outer one first.
  return { type: 'Feature', geometry: { type: 'Polygon', coordinates: [corners] } }
}

const point = (x: number, y: number): FloorPlanItem['geoJSON'] => ({
  type: 'Feature',
  geometry: { type: 'Point', coordinates: [x, y] },
})

/**
 * The names stay literal types through "as const", without which pictureOf would refuse them as
 * plain strings. Five people are listed while Birch displays three, so the room has more attendees
 * than it shows.
 */
const people = (['Maya Okafor', 'Jonas Lindqvist', 'Hannah Vogt', 'Kofi Mensah', 'Priya Raman'] as const).map(
  (name) => ({ name, photo: pictureOf(name) }),
)

/** One of each kind. */
export const kinds: readonly FloorPlanItem[] = [
  {
    id: 'design',
    type: 'Zone',
    name: 'Design',
    geoJSON: area(36, 184, 400, 192),
    style: { fill: colors.brandPale, stroke: colors.brandPale, centerOverlayHorizontally: false },
  },
  {
    id: 'quiet',
    type: 'Zone',
    name: 'Quiet',
    geoJSON: area(36, 396, 400, 192),
    style: { fill: null, dash: [2, 2], showLabel: false },
  },
  {
    id: 'alder',
    type: 'Room',
    name: 'Alder',
    status: 'free',
    clickable: true,
    geoJSON: area(36, 24, 260, 140),
    style: { icon: Presentation, stroke: colors.positive, color: colors.positive },
  },
  {
    id: 'birch',
    type: 'Room',
    name: 'Birch',
    status: 'taken by 5 people',
    clickable: true,
    avatars: people,
    attendeesToDisplay: 3,
    geoJSON: area(316, 24, 260, 140),
    style: { fill: colors.neutral100 },
  },
  {
    id: 'kitchen',
    type: 'POI',
    name: 'Kitchen',
    clickable: true,
    geoJSON: point(760, 100),
    style: { icon: Coffee, fill: colors.warning, color: colors.neutral0, markerSize: 36, showLabel: true },
  },
  {
    id: 'lift',
    type: 'POI',
    name: 'Lift, which grows with the plan',
    clickable: true,
    geoJSON: point(760, 480),
    style: { icon: ArrowUpDown, fill: colors.neutral700, color: colors.neutral0, markerSize: 90, autoResize: false },
  },
  {
    id: 'walk',
    type: 'WalkingPath',
    geoJSON: {
      type: 'Feature',
      geometry: {
        type: 'LineString',
        coordinates: [
          [690, 480],
          [520, 480],
          [520, 190],
          [166, 190],
          [166, 170],
        ],
      },
    },
  },
]
