import { style } from '@vanilla-extract/css'
import { colors, fontSizes, fontWeights, radii, spacings } from '~/kit/styles/tokens'

export const answer = style({
  display: 'grid',
  gap: spacings.s8,
  minWidth: 0,
  padding: spacings.s14,
  borderRadius: radii.md,
  background: colors.positivePale,
})
export const author = style({
  display: 'flex',
  flexWrap: 'wrap',
  alignItems: 'center',
  gap: spacings.s8,
  fontSize: fontSizes.bodySm,
})
export const best = style({ color: colors.positive, fontWeight: fontWeights.bold })
export const wayOn = style({ justifySelf: 'start' })
