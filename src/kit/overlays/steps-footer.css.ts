import { globalStyle, style } from '@vanilla-extract/css'
import { colors, fontSizes, spacings } from '~/kit/styles/tokens'

/** Each button is as wide as its neighbours, and has a row to itself where its label needs it. */
export const actions = style({
  display: 'flex',
  flexWrap: 'wrap',
  gap: spacings.s8,
  // Footers keep their own buttons from shrinking. This row wraps instead.
  selectors: { '&&': { flex: 1, minWidth: 0 } },
})
globalStyle(`${actions} > *`, { flex: '1 1 auto' })

export const next = style({ display: 'grid', gap: spacings.s8, selectors: { '&:empty': { display: 'none' } } })
export const hindrance = style({ color: colors.neutral600, fontSize: fontSizes.bodySm })
globalStyle(`${next}, ${hindrance}`, { flexBasis: '100%' })
