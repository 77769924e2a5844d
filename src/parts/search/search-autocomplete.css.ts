import { style } from '@vanilla-extract/css'
import { textEllipsis, typographyCss } from '~/kit/styles/mixins'
import { colors, fontWeights, radii } from '~/kit/styles/tokens'

export const words = style({ display: 'grid', flex: 1, minWidth: 0, color: colors.neutral900 })
export const name = style({ ...textEllipsis(), lineHeight: undefined, fontWeight: fontWeights.bold })
export const hint = style({ ...typographyCss('caption'), ...textEllipsis(), color: colors.neutral600 })

/** As large as the pictures of the rows around it. */
export const icon = style({
  display: 'grid',
  placeItems: 'center',
  flex: 'none',
  width: 40,
  height: 40,
  borderRadius: radii.md,
  background: colors.neutral200,
  color: colors.neutral700,
})
export const recent = style({ flex: 'none', color: colors.neutral600 })
