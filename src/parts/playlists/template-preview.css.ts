import { style } from '@vanilla-extract/css'
import { listResetCss, textEllipsis, typographyCss } from '~/kit/styles/mixins'
import { colors, spacings } from '~/kit/styles/tokens'

export const preview = style({ display: 'grid', gap: spacings.s16 })
export const zones = style({ ...listResetCss(), display: 'grid' })
export const zone = style({
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s12,
  minHeight: 44,
  borderBlockStart: `1px solid ${colors.neutral200}`,
  selectors: { '&:first-child': { borderBlockStart: 'none' } },
})
export const sign = style({ flex: 'none', color: colors.neutral600 })
export const name = style({ flex: 1, minWidth: 0, ...textEllipsis() })
export const size = style({ ...typographyCss('bodySm'), color: colors.neutral600 })
