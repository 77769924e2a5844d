import { style } from '@vanilla-extract/css'
import * as text from '~/kit/styles/text.css'
import { colors, fontFamilies, fontSizes, fontWeights, letterSpacings, spacings } from '~/kit/styles/tokens'

export const profile = style({ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: spacings.s24 })

export const banner = style({ display: 'flex', flexWrap: 'wrap', alignItems: 'center', gap: spacings.s16 })
export const words = style({ display: 'grid', flex: '1 1 12rem', minWidth: 0 })
export const kind = style({ color: colors.neutral700, fontSize: fontSizes.bodySm })

export const section = style({ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: spacings.s12 })
export const count = style({
  color: colors.neutral700,
  fontFamily: fontFamilies.regular,
  fontWeight: fontWeights.regular,
  letterSpacing: letterSpacings.normal,
  fontVariantNumeric: 'tabular-nums',
})
export const nothing = style({ color: colors.neutral700 })

export const link = style([
  text.link,
  {
    position: 'relative',
    textAlign: 'start',
    cursor: 'pointer',
    // 44 px high to tap, without taking more room.
    '::after': { content: '', position: 'absolute', insetInline: 0, insetBlock: -11 },
  },
])
