import { style, styleVariants } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { colors, radii, spacings } from '~/kit/styles/tokens'

const card = style({
  display: 'grid',
  justifyItems: 'center',
  gap: spacings.s12,
  width: '100%',
  borderRadius: radii.xl,
  textAlign: 'center',
})

export const size = styleVariants({
  default: [card, { padding: `${spacings.s32} ${spacings.s24}` }],
  big: [card, { minHeight: 440, alignContent: 'center', padding: `${spacings.s64} ${spacings.s24}` }],
})

export const picture = style({ maxWidth: '100%', borderRadius: radii.lg, objectFit: 'cover' })
export const title = style({ ...typographyCss('heading4'), color: colors.neutral900 })
/** Dark enough for the grey ground of a phone's page too. */
export const text = style({ maxWidth: '46ch', color: colors.neutral700, textWrap: 'balance' })
export const button = style({ marginBlockStart: spacings.s8 })

export const trouble = style({
  display: 'grid',
  placeItems: 'center',
  width: 80,
  height: 80,
  borderRadius: radii.full,
  background: colors.negativePale,
  color: colors.negative,
})
