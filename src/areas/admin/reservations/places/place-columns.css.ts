import { style } from '@vanilla-extract/css'
import { cutOff, cutOffAfterTwo } from '~/kit/styles/text.css'
import { colors, fontSizes, fontWeights, mediaQueries, radii, spacings } from '~/kit/styles/tokens'

/** Also for the cells of the list of reservations. */
export const lines = style({ display: 'grid', minWidth: 0, justifyItems: 'start' })
export const name = style([cutOffAfterTwo, { maxWidth: '100%', fontWeight: fontWeights.bold }])
export const fact = style([cutOff, { maxWidth: '100%' }])
export const note = style([
  cutOff,
  { maxWidth: '100%', fontSize: fontSizes.bodySm, fontWeight: fontWeights.regular, color: colors.neutral700 },
])

/** Its words are smaller than what a finger needs. */
export const rules = style({
  position: 'relative',
  minWidth: 0,
  maxWidth: '100%',
  borderRadius: radii.sm,
  textAlign: 'start',
  cursor: 'pointer',
  selectors: {
    '&::after': { content: '', position: 'absolute', insetBlock: -12, insetInline: `calc(-1 * ${spacings.s8})` },
  },
  '@media': { [mediaQueries.hoverEnabled]: { selectors: { '&:hover': { color: colors.brand1 } } } },
})
