import { style } from '@vanilla-extract/css'
import { textEllipsis, typographyCss } from '~/kit/styles/mixins'
import { colors } from '~/kit/styles/tokens'

export const name = style({ flex: 'none', maxWidth: '75%', marginInlineEnd: 'auto', ...textEllipsis() })
export const subtitle = style({
  ...typographyCss('bodySm'),
  flex: '0 1 auto',
  minWidth: 0,
  color: colors.neutral700,
  ...textEllipsis(),
})
