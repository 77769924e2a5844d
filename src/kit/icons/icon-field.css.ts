import { style } from '@vanilla-extract/css'
import { borderWidths, colors, mediaQueries, radii, spacings } from '~/kit/styles/tokens'

export const panel = style({
  display: 'grid',
  gap: spacings.s12,
  padding: `${spacings.s8} ${spacings.s16}`,
  '@media': { [mediaQueries.tabletPortrait]: { width: 344, paddingInline: spacings.s8 } },
})

export const icons = style({
  display: 'grid',
  gridTemplateColumns: 'repeat(auto-fill, minmax(44px, 1fr))',
  alignContent: 'start',
  gap: spacings.s4,
  height: 280,
  overflowY: 'auto',
  outline: 'none',
})

export const icon = style({
  display: 'grid',
  placeItems: 'center',
  height: 44,
  borderRadius: radii.md,
  color: colors.neutral700,
  outline: 'none',
  cursor: 'pointer',
  selectors: {
    '&[data-hovered]': { background: colors.neutral200 },
    '&[data-focus-visible]': { outline: `${borderWidths.fatter} solid ${colors.brand1}`, outlineOffset: -2 },
    '&[data-selected]': { background: colors.brandPale, color: colors.brand1 },
  },
})

export const nothing = style({
  gridColumn: '1 / -1',
  padding: spacings.s16,
  color: colors.neutral600,
  textAlign: 'center',
})
