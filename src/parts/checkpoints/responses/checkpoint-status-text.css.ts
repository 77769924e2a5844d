import { styleVariants } from '@vanilla-extract/css'
import { colors } from '~/kit/styles/tokens'

export const status = styleVariants({
  '': {},
  success: { color: colors.positive },
  warning: { color: colors.warning },
  danger: { color: colors.negative },
})
