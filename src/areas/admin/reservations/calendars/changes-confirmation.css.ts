import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { borderWidths, colors, fontWeights, spacings } from '~/kit/styles/tokens'

export const section = style({ display: 'grid', gap: spacings.s8 })
export const title = style(typographyCss('heading6'))
export const rooms = style({ listStyle: 'none', margin: 0, padding: 0 })
export const room = style({
  display: 'grid',
  paddingBlock: spacings.s8,
  selectors: { '&:not(:last-child)': { borderBlockEnd: `${borderWidths.default} solid ${colors.neutral200}` } },
})
export const name = style({ fontWeight: fontWeights.bold })
export const note = style({ ...typographyCss('bodySm'), color: colors.neutral600 })
