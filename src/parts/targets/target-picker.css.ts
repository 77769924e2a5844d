import { style } from '@vanilla-extract/css'
import { colors, mediaQueries } from '~/kit/styles/tokens'

/** Above the buttons on a phone, beside them on a desk. */
export const count = style({
  alignSelf: 'center',
  color: colors.neutral700,
  fontVariantNumeric: 'tabular-nums',
  selectors: { '&&': { flex: '1 0 100%' } },
  '@media': { [mediaQueries.tabletPortrait]: { selectors: { '&&': { flex: 1 } } } },
})
