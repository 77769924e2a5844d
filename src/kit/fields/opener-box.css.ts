import { style } from '@vanilla-extract/css'
import { textEllipsis } from '~/kit/styles/mixins'
import { colors } from '~/kit/styles/tokens'

/** Reaches over the whole field. */
export const opener = style({
  flex: 1,
  minWidth: 0,
  ...textEllipsis(),
  lineHeight: 'inherit',
  outline: 'none',
  selectors: { '&::after': { content: '', position: 'absolute', inset: 0 } },
})
export const placeholder = style({ color: colors.neutral600 })
