import { style } from '@vanilla-extract/css'
import { borderWidths, colors, durations, fontWeights, radii, spacings } from '~/kit/styles/tokens'

const edge = `${borderWidths.default} solid ${colors.neutral300}`
export const list = style({ borderBlock: edge })
export const header = style({ display: 'flex', alignItems: 'start', paddingBlock: spacings.s4, paddingInlineEnd: 48 })
export const opener = style({
  display: 'grid',
  placeItems: 'center',
  flex: 'none',
  width: 44,
  height: 44,
  borderRadius: radii.full,
  cursor: 'pointer',
  selectors: { '&:hover': { background: colors.neutral200 } },
})
export const mark = style({
  transition: `rotate ${durations.fast}`,
  selectors: { '[aria-expanded=true] > &': { rotate: '180deg' } },
})
export const line = style({
  flex: 1,
  minWidth: 0,
  padding: `${spacings.s10} ${spacings.s8}`,
  border: 0,
  borderRadius: radii.md,
  background: 'none',
  color: 'inherit',
  font: 'inherit',
  fontWeight: fontWeights.bold,
  resize: 'none',
  fieldSizing: 'content',
  '::placeholder': { color: colors.neutral600 },
})
export const text = style({ paddingInline: 52 })

export const idleText = style({ minHeight: '1.5em', cursor: 'text' })
export const hint = style({ color: colors.neutral600 })
