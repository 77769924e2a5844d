import { style } from '@vanilla-extract/css'
import { colorWithOpacity } from '~/kit/styles/color'
import { borderWidths, colors, mediaQueries, radii, spacings } from '~/kit/styles/tokens'

export const cropper = style({ display: 'grid', gap: spacings.s12 })

export const frame = style({
  position: 'relative',
  height: 300,
  borderRadius: radii.md,
  overflow: 'hidden',
  background: colors.neutral200,
  '@media': { [mediaQueries.tabletPortrait]: { height: 365 } },
})

/** What is left out shows through a veil. The library's own styles come after these. */
export const cropArea = style({
  color: `${colorWithOpacity({ color: colors.neutral0, opacity: 0.7 })} !important`,
  border: `${borderWidths.fat} solid ${colors.brand1} !important`,
  borderRadius: radii.md,
  selectors: {
    '&:focus-visible': {
      outline: `${borderWidths.fattest} solid ${colors.brand1}`,
      outlineOffset: `-${borderWidths.fattest}`,
    },
  },
})

export const zoom = style({
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s12,
  color: colors.neutral600,
})
