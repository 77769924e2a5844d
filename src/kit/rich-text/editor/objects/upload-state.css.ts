import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { colors, radii, spacings } from '~/kit/styles/tokens'

export const state = style({
  ...typographyCss('bodyMd'),
  display: 'grid',
  justifyItems: 'start',
  gap: spacings.s4,
  minWidth: 120,
  color: colors.negative,
})

/** By itself, a bar has no width. */
export const progress = style({ justifySelf: 'stretch' })

/** Lies on the lower edge of a picture. */
export const onPicture = style({
  position: 'absolute',
  insetInline: spacings.s8,
  insetBlockEnd: spacings.s8,
  padding: spacings.s8,
  borderRadius: radii.md,
  background: colors.neutral0,
})
