import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { borderWidths, colors, radii, spacings } from '~/kit/styles/tokens'

export const source = style({ display: 'grid', gap: spacings.s12 })
export const problem = style({ ...typographyCss('caption') })
export const actions = style({ display: 'flex', flexWrap: 'wrap', gap: spacings.s8 })
export const secrets = style({ ...typographyCss('caption'), color: colors.neutral600 })

export const checked = style({
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s12,
  padding: spacings.s8,
  paddingInlineStart: spacings.s14,
  border: `${borderWidths.default} solid ${colors.neutral300}`,
  borderRadius: radii.md,
  background: colors.neutral100,
})
export const tick = style({ flex: 'none', color: colors.positive })
export const name = style({ flex: 1, minWidth: 0, overflowWrap: 'anywhere' })
