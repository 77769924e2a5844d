import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { colors, fontWeights, radii, spacings } from '~/kit/styles/tokens'

export const panel = style({ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: spacings.s20, minWidth: 0 })
export const legend = style({
  ...typographyCss('heading7', { fontWeight: fontWeights.semibold }),
  paddingBlock: spacings.s8,
})

export const remark = style({
  padding: `${spacings.s12} ${spacings.s16}`,
  borderRadius: radii.md,
  background: colors.warningPale,
  color: colors.warning,
})
