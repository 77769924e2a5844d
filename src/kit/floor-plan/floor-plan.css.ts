import { globalStyle, style } from '@vanilla-extract/css'
import { borderWidths, colors, fontFamilies, fontWeights } from '~/kit/styles/tokens'

/** A plan never turns round, whichever way people read. */
export const stage = style({
  position: 'relative',
  width: '100%',
  height: '100%',
  overflow: 'hidden',
  direction: 'ltr',
  userSelect: 'none',
  WebkitTapHighlightColor: 'transparent',
  borderRadius: 'inherit',
  ':focus-visible': {
    outline: `${borderWidths.fatter} solid ${colors.brand1}`,
    outlineOffset: `-${borderWidths.fatter}`,
  },
})

/** Fingers move the plan and nothing else. */
export const movable = style({ touchAction: 'none', cursor: 'grab', ':active': { cursor: 'grabbing' } })

const layer = style({ position: 'absolute', left: 0, top: 0, overflow: 'visible', transformOrigin: '0 0' })

export const lower = style([layer])

export const upper = style([layer, { width: 1, height: 1, pointerEvents: 'none' }])

export const shape = style({
  vectorEffect: 'non-scaling-stroke',
  strokeLinejoin: 'round',
  selectors: { '&[data-clickable]': { cursor: 'pointer' } },
})

/** In the plan's pixels, with lines that keep their width on the screen. */
export const onPlan = style({ transform: 'scale(var(--scale))' })
globalStyle(`${onPlan}, ${onPlan} path`, { vectorEffect: 'non-scaling-stroke', strokeLinejoin: 'round' })

export const selected = style([onPlan, { fill: colors.brand1, stroke: colors.neutral0, strokeWidth: 3 }])

export const selectedOutline = style([onPlan, { fill: 'none', stroke: colors.brand1, strokeWidth: 4 }])

/** Seen while the plan has the keyboard. */
export const active = style([
  onPlan,
  {
    fill: 'none',
    stroke: colors.neutral900,
    strokeWidth: 4,
    visibility: 'hidden',
    selectors: { [`${stage}:focus-visible &`]: { visibility: 'visible' } },
  },
])

const line = style([onPlan, { fill: 'none', strokeLinecap: 'round' }])
export const lineEdge = style([line, { stroke: colors.neutral0, strokeWidth: 10 }])
export const lineItself = style([line, { stroke: colors.brand1, strokeWidth: 6 }])

export const marker = style({ fontFamily: fontFamilies.regular, fontWeight: fontWeights.bold })

export const label = style({
  textAnchor: 'middle',
  dominantBaseline: 'central',
  paintOrder: 'stroke',
  // The plan doesn't turn round, but words on it still read their own way.
  unicodeBidi: 'plaintext',
})

export const cornerLabel = style({ dominantBaseline: 'hanging' })

export const face = style({ clipPath: 'circle(50%)' })
