import { style } from '@vanilla-extract/css'
import { borderWidths, colors, fontSizes, fontWeights, spacings } from '~/kit/styles/tokens'

/** Filters need more room than the names of views. */
export const columns = style({ vars: { '--side-width': '232px' }, display: 'contents' })

export const line = style({ borderBlockStart: `${borderWidths.default} solid ${colors.neutral200}` })

export const heading = style({
  paddingInline: spacings.s16,
  fontSize: fontSizes.bodySm,
  fontWeight: fontWeights.bold,
  color: colors.neutral700,
})
