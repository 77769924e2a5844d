import { style } from '@vanilla-extract/css'
import { picture as anyPicture } from '~/kit/styles/surfaces.css'
import { text } from '~/kit/styles/text.css'
import { colors, fontSizes, fontWeights, radii, spacings } from '~/kit/styles/tokens'

export const message = style({
  display: 'flex',
  alignItems: 'start',
  gap: spacings.s12,
  maxWidth: 560,
  marginInline: 'auto',
})

export const bubble = style({
  flex: 1,
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  gap: spacings.s8,
  minWidth: 0,
  padding: spacings.s16,
  borderRadius: radii.lg,
  borderStartStartRadius: radii.sm,
  background: colors.neutral100,
})

export const sender = style({ color: colors.neutral700, fontSize: fontSizes.bodySm, fontWeight: fontWeights.bold })
export const picture = style([anyPicture, { aspectRatio: '16 / 9', borderRadius: radii.md }])
export const title = style([text.heading5])
