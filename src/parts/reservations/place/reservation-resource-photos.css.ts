import { style } from '@vanilla-extract/css'
import { dark } from '~/kit/styles/surfaces.css'
import { colors, fontSizes, fontWeights, radii, spacings } from '~/kit/styles/tokens'

const photo = style({
  position: 'relative',
  flex: 'none',
  overflow: 'hidden',
  background: colors.neutral200,
  cursor: 'zoom-in',
})

export const widePhoto = style([photo, { width: '100%', height: 144, borderRadius: radii.lg }])
export const smallPhoto = style([photo, { width: 64, height: 64, borderRadius: radii.md }])

export const picture = style({ display: 'block', width: '100%', height: '100%', objectFit: 'cover' })

export const count = style([
  dark,
  {
    position: 'absolute',
    insetBlockEnd: spacings.s4,
    insetInlineEnd: spacings.s4,
    minWidth: spacings.s24,
    paddingInline: spacings.s8,
    borderRadius: radii.full,
    fontSize: fontSizes.caption,
    fontWeight: fontWeights.bold,
    textAlign: 'center',
  },
])
