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

/** Close to the edges of the drawer, whose corners are the next larger ones. */
export const widePhoto = style([
  photo,
  { height: 144, margin: `${spacings.s8} ${spacings.s8} 0`, borderRadius: radii.lg },
])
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
