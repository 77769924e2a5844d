import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { colors, fontWeights, spacings } from '~/kit/styles/tokens'

/** Over entries of the side menu that belong together. */
export const heading = style({
  ...typographyCss('caption', { fontWeight: fontWeights.bold }),
  paddingBlockStart: spacings.s16,
  paddingInline: spacings.s16,
  color: colors.neutral700,
})
export const info = style({ marginBlockEnd: spacings.s8, color: colors.neutral700 })
export const locationAlone = style({ marginBlockEnd: spacings.s16 })

export const presets = style({ display: 'flex', flexWrap: 'wrap', gap: spacings.s8, marginBlockEnd: spacings.s16 })
