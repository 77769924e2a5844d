import { style } from '@vanilla-extract/css'
import { textEllipsis } from '~/kit/styles/mixins'
import { colors, spacings, zIndices } from '~/kit/styles/tokens'

export const value = style({ flex: 1, minWidth: 0, ...textEllipsis(), lineHeight: undefined })
export const list = style({ outline: 'none' })

/** Keeps its height while the search makes the list shorter. */
export const inSheet = style({ minHeight: 'calc(var(--visual-viewport-height) * 0.7)' })

/** Stays in sight above the list. */
export const search = style({
  position: 'sticky',
  top: 0,
  zIndex: zIndices.above,
  padding: `0 ${spacings.s8} ${spacings.s8}`,
  background: colors.neutral0,
})

export const nothing = style({ padding: `${spacings.s12} ${spacings.s16}`, color: colors.neutral700 })
