import { style, styleVariants } from '@vanilla-extract/css'
import { borderWidths, colors, radii, shadows } from '~/kit/styles/tokens'

/** Its slides go by its size, since it stands in wide columns and in small tiles. */
export const banner = style({ containerType: 'size', height: '100%', minHeight: 120 })

export const frame = styleVariants({
  deep: { overflow: 'hidden', borderRadius: radii.xl, boxShadow: shadows.md },
  plain: {
    overflow: 'hidden',
    borderRadius: radii.xl,
    background: colors.neutral0,
    boxShadow: `0 0 0 ${borderWidths.default} ${colors.neutral200}, ${shadows.sm}`,
  },
  /** Inside something that has a frame already. */
  bare: {},
})
