import { style } from '@vanilla-extract/css'
import { cutOff } from '~/kit/styles/text.css'
import { colors, fontSizes, fontWeights, mediaQueries, radii, spacings } from '~/kit/styles/tokens'

export const lines = style({ display: 'grid', minWidth: 0, justifyItems: 'start' })
export const name = style([cutOff, { maxWidth: '100%', fontWeight: fontWeights.bold }])
export const fact = style([cutOff, { maxWidth: '100%' }])
export const note = style([
  cutOff,
  { maxWidth: '100%', fontSize: fontSizes.bodySm, fontWeight: fontWeights.regular, color: colors.neutral700 },
])

/** As high as a finger needs, and not higher than the row. */
export const rules = style({
  display: 'flex',
  alignItems: 'center',
  minHeight: 44,
  marginBlock: -10,
  marginInline: `calc(-1 * ${spacings.s8})`,
  paddingInline: spacings.s8,
  borderRadius: radii.md,
  textAlign: 'start',
  cursor: 'pointer',
  '@media': { [mediaQueries.hoverEnabled]: { selectors: { '&:hover': { background: colors.neutral200 } } } },
})
