import { style } from '@vanilla-extract/css'
import { borderWidths, colors, radii, spacings } from '~/kit/styles/tokens'
import { text } from '~/kit/styles/text.css'

export const bar = style({
  position: 'relative',
  height: spacings.s24,
  overflow: 'hidden',
  background: colors.neutral200,
  borderRadius: radii.sm,
})

const span = style({ position: 'absolute', insetBlock: 0, borderRadius: radii.sm })
/** Striped, so that it shows without colours too. */
export const taken = style([
  span,
  {
    background: `repeating-linear-gradient(-45deg, ${colors.neutral500} 0 3px, ${colors.neutral400} 3px 8px)`,
  },
])
export const chosen = style([span, { border: `${borderWidths.fat} solid ${colors.brand1}` }])

export const hours = style([
  text.caption,
  { display: 'flex', justifyContent: 'space-between', marginBlockStart: spacings.s4, color: colors.neutral600 },
])
