import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { borderWidths, colors, fontWeights, mediaQueries, spacings } from '~/kit/styles/tokens'

/** Over entries of the side menu that belong together. */
export const heading = style({
  ...typographyCss('caption', { fontWeight: fontWeights.bold }),
  paddingBlockStart: spacings.s16,
  paddingInline: spacings.s16,
  color: colors.neutral700,
})
/** Before what belongs to none of them. */
export const line = style({ borderBlockStart: `${borderWidths.default} solid ${colors.neutral200}` })

export const info = style({ marginBlockEnd: spacings.s8, color: colors.neutral700 })
export const locationAlone = style({ marginBlockEnd: spacings.s16 })

/** One below the other in the overview. */
export const section = style({ marginBlockEnd: spacings.s32 })
export const figures = style({ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: spacings.s12 })
export const sectionTop = style({
  display: 'flex',
  alignItems: 'baseline',
  justifyContent: 'space-between',
  gap: spacings.s16,
  marginBlockEnd: spacings.s8,
})

/** Days to choose from, in a panel that has room at its sides on a desk only. */
export const days = style({
  display: 'grid',
  gap: spacings.s16,
  paddingInline: spacings.s16,
  '@media': { [mediaQueries.tabletPortrait]: { paddingInline: 0 } },
})
export const presets = style({ display: 'flex', flexWrap: 'wrap', gap: spacings.s8 })
