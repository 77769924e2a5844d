import { style } from '@vanilla-extract/css'
import { dark } from '~/kit/styles/surfaces.css'
import { borderWidths, colors, fontSizes, fontWeights, radii, spacings } from '~/kit/styles/tokens'

export const chart = style({
  position: 'relative',
  flex: 1,
  display: 'flex',
  flexDirection: 'column',
  gap: spacings.s12,
  minWidth: 0,
})

const small = { color: colors.neutral700, fontSize: fontSizes.overline, fontVariantNumeric: 'tabular-nums' } as const

/** Time runs from left to right in every language. */
export const plot = style({
  direction: 'ltr',
  flex: 1,
  display: 'grid',
  gridTemplateColumns: 'auto minmax(0, 1fr)',
  columnGap: spacings.s8,
  // The topmost number stands half above its line.
  paddingBlockStart: spacings.s8,
})

/** Each stands beside its line. */
export const numbers = style({
  ...small,
  display: 'flex',
  flexDirection: 'column-reverse',
  justifyContent: 'space-between',
  textAlign: 'end',
  lineHeight: 0,
})

export const area = style({
  position: 'relative',
  borderRadius: radii.sm,
  // A finger that moves sideways goes from figure to figure; up and down it scrolls the page.
  touchAction: 'pan-y',
  WebkitTapHighlightColor: 'transparent',
  ':focus-visible': { outline: `${borderWidths.fatter} solid ${colors.brand1}`, outlineOffset: spacings.s4 },
})

export const drawing = style({ position: 'absolute', inset: 0, width: '100%', height: '100%', overflow: 'visible' })
/** However much a drawing is stretched, its lines stay as they are. */
const stroke = { vectorEffect: 'non-scaling-stroke' } as const
export const gridLine = style({ ...stroke, stroke: colors.neutral300, shapeRendering: 'crispEdges' })

export const line = style({
  ...stroke,
  fill: 'none',
  strokeWidth: 3,
  strokeLinejoin: 'round',
  strokeLinecap: 'round',
})
export const runningLine = style([line, { strokeDasharray: '1 7' }])
/** A figure without a neighbour, to which no line leads. */
export const lonePoint = style([line, { strokeWidth: 9 }])
export const ground = style({ stroke: 'none', opacity: 0.08 })

export const bar = style({
  fill: 'currentColor',
  selectors: { '&[data-pale]': { fill: `color-mix(in oklab, currentColor 42%, ${colors.neutral0})` } },
})
/** It still grows. */
export const runningBar = style({
  ...stroke,
  fill: `color-mix(in oklab, currentColor 16%, ${colors.neutral0})`,
  stroke: 'currentColor',
  strokeWidth: 1.5,
  strokeDasharray: '3 3',
})

export const band = style({
  position: 'absolute',
  insetBlock: 0,
  translate: '-50%',
  borderRadius: radii.sm,
  background: `color-mix(in oklab, ${colors.brand1} 9%, transparent)`,
})

export const dot = style({
  position: 'absolute',
  width: 14,
  height: 14,
  translate: '-50% -50%',
  borderRadius: radii.full,
  boxShadow: `0 0 0 ${borderWidths.fatter} ${colors.neutral0}`,
  pointerEvents: 'none',
})

/** Words and dates inside read as those around the chart do. */
const words = style({ selectors: { '[dir=rtl] &': { direction: 'rtl' } } })

/** Above the chart, where no finger covers it. */
export const tip = style([
  dark,
  words,
  {
    position: 'absolute',
    zIndex: 1,
    bottom: `calc(100% + ${spacings.s4})`,
    display: 'grid',
    gap: spacings.s2,
    width: 'max-content',
    maxWidth: '100%',
    padding: `${spacings.s8} ${spacings.s12}`,
    borderRadius: radii.sm,
    fontSize: fontSizes.caption,
    pointerEvents: 'none',
  },
])
export const tipName = style({ color: colors.neutral400 })
export const tipFigure = style({ display: 'flex', alignItems: 'center', gap: spacings.s8 })
export const tipNumber = style({ fontWeight: fontWeights.bold, fontVariantNumeric: 'tabular-nums' })

export const names = style({
  ...small,
  position: 'relative',
  gridColumn: 2,
  minHeight: '1.6em',
  marginBlockStart: spacings.s8,
})
export const name = style([words, { position: 'absolute', whiteSpace: 'nowrap' }])

/** Where only the first and the last have room, they take as many lines as they need. */
export const ends = style([
  names,
  { display: 'flex', justifyContent: 'space-between', alignItems: 'start', gap: spacings.s12 },
])
export const end = style([words, { selectors: { '&:last-child': { textAlign: 'end' } } }])

export const legend = style({ display: 'flex', flexWrap: 'wrap', gap: `${spacings.s4} ${spacings.s16}` })
export const legendEntry = style({
  display: 'inline-flex',
  alignItems: 'center',
  gap: spacings.s8,
  color: colors.neutral700,
  fontSize: fontSizes.bodySm,
})
export const key = style({ flex: 'none', width: 12, height: 12, borderRadius: 4 })
