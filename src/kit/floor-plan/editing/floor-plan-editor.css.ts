import { createVar, globalStyle, style } from '@vanilla-extract/css'
import { borderWidths, colors, mediaQueries, radii, shadows, spacings } from '~/kit/styles/tokens'
import { onPlan, stage } from '../floor-plan.css'

export const frame = style({ position: 'relative', width: '100%', height: '100%', borderRadius: 'inherit' })

const wash = `color-mix(in oklab, ${colors.brand1} 16%, transparent)`

/** What is selected keeps its name and lets the plan's picture through, by which people draw. */
export const selected = style([onPlan, { fill: wash, stroke: colors.brand1, strokeWidth: 3 }])

export const outline = style([selected])
export const wholeShape = style({ ':focus-visible': { outline: 'none' } })
globalStyle(`${wholeShape}:focus-visible ${outline}`, { strokeWidth: 6 })

/** On its way, with what it was still below it. */
export const draft = style([selected, { strokeLinecap: 'round' }])
export const draftOfPath = style([draft, { fill: 'none', strokeWidth: 5 }])
export const pulledPath = style([draftOfPath, { stroke: colors.neutral900 }])

export const cross = style({ fill: 'none', stroke: colors.neutral900, strokeWidth: 2, strokeLinecap: 'round' })

const held = createVar()

export const corner = style({
  vars: { [held]: colors.neutral0 },
  cursor: 'grab',
  // Browsers give a finger the nearest thing that can be pressed, which would be this and not the place beside it.
  '@media': { '(pointer: coarse)': { pointerEvents: 'none' } },
  ':focus-visible': { vars: { [held]: colors.brand1 }, outline: 'none' },
})
export const heldCorner = style([corner, { vars: { [held]: colors.brand1 } }])
globalStyle(`${corner} circle`, { fill: held, stroke: colors.brand1, strokeWidth: 3 })
globalStyle(`${heldCorner} circle, ${corner}:focus-visible circle`, {
  stroke: colors.neutral0,
  filter: `drop-shadow(0 0 1px ${colors.brand1})`,
})
export const side = style({ fill: colors.brand1, stroke: colors.neutral0, strokeWidth: 2, cursor: 'copy' })

const pathPart = style({ pointerEvents: 'none', ':focus-visible': { outline: 'none' } })

export const pathNode = style([pathPart, { fill: colors.neutral0, stroke: colors.brand1, strokeWidth: 3 }])
export const selectedPathNode = style([pathPart, { fill: colors.neutral900, stroke: colors.neutral0, strokeWidth: 3 }])
globalStyle(`${pathPart}:focus-visible`, { stroke: colors.neutral900, strokeWidth: 4 })

/** Lies over the way itself, which the plan draws. */
export const pathLine = style([onPlan, pathPart, { fill: 'none', stroke: 'transparent', strokeWidth: 8 }])
export const selectedPathLine = style([pathLine, { stroke: colors.neutral900, strokeLinecap: 'round' }])

export const entry = style([
  onPlan,
  { fill: 'none', stroke: colors.brand1, strokeWidth: 3, strokeDasharray: '2 6', strokeLinecap: 'round' },
])

/** It keeps its width, or its buttons would move away from the pointer when the words change. */
export const hint = style({
  position: 'absolute',
  top: spacings.s12,
  insetInline: spacings.s12,
  marginInline: 'auto',
  maxWidth: '31rem',
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s8,
  paddingInline: `${spacings.s16} ${spacings.s4}`,
  minHeight: spacings.s48,
  borderRadius: radii.xl,
  background: colors.neutral0,
  boxShadow: `inset 0 0 0 ${borderWidths.default} ${colors.neutral200}, ${shadows.md}`,
  '@media': { [mediaQueries.tabletPortrait]: { top: spacings.s16 } },
})
export const words = style({ flex: 1 })

globalStyle(`${stage}:has(~ ${hint})`, { cursor: 'crosshair' })
