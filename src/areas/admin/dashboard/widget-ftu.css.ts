import { style, styleVariants } from '@vanilla-extract/css'
import { borderWidths, colors, fontWeights, mediaQueries, radii, spacings } from '~/kit/styles/tokens'

export const widget = style({
  display: 'grid',
  gap: spacings.s16,
  '@media': { [mediaQueries.desktop]: { gridTemplateColumns: 'minmax(0, 2fr) minmax(320px, 1fr)' } },
})

export const progress = style({ marginBlock: `${spacings.s8} ${spacings.s12}` })

export const quiet = style({ color: colors.neutral700, fontWeight: fontWeights.regular })

const round = style({
  display: 'grid',
  placeItems: 'center',
  flex: 'none',
  width: 36,
  height: 36,
  borderRadius: radii.full,
  fontWeight: fontWeights.bold,
})

export const mark = styleVariants({
  done: [round, { background: colors.positive, color: colors.neutral0 }],
  next: [round, { background: colors.brand1, color: colors.neutral0 }],
  later: [round, { boxShadow: `inset 0 0 0 ${borderWidths.fat} ${colors.neutral300}`, color: colors.neutral700 }],
})
