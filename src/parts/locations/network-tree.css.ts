import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { colors, spacings, zIndices } from '~/kit/styles/tokens'

/** As high as a panel beside a button usually is. */
export const usualHeight = '340px'

/** Rows have no width of their own to give to a panel around them. What has one sets `--tree-width`. */
export const frame = style({ minWidth: `var(--tree-width, min(320px, calc(100vw - ${spacings.s64})))` })

/** Stays in sight above the tree. */
export const search = style({
  position: 'sticky',
  top: 0,
  zIndex: zIndices.above,
  paddingBlock: `${spacings.s4} ${spacings.s8}`,
  background: colors.neutral0,
})

export const more = style({ ...typographyCss('bodySm'), padding: spacings.s12, color: colors.neutral600 })
