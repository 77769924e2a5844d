import { style } from '@vanilla-extract/css'
import { borderWidths, colors, fontWeights, spacings } from '~/kit/styles/tokens'

export const list = style({ borderBlockStart: `${borderWidths.default} solid ${colors.neutral200}` })

/** The name with its button, and below them where the role counts. */
export const role = style({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr) auto',
  alignItems: 'center',
  gap: spacings.s8,
  paddingBlock: spacings.s12,
  borderBlockEnd: `${borderWidths.default} solid ${colors.neutral200}`,
})
export const words = style({ display: 'grid', overflowWrap: 'anywhere' })
export const name = style({ fontWeight: fontWeights.bold })
export const place = style({ gridColumn: '1 / -1' })
