/*
 * Styles the samples of type, colours, surfaces and shadows. The three grids share one helper and
 * differ in their narrowest column.
 */
import { style } from '@vanilla-extract/css'
import { borderWidths, colors, fontSizes, fontWeights, radii, spacings } from '~/kit/styles/tokens'

export const typeStep = style({
  display: 'flex',
  alignItems: 'baseline',
  gap: spacings.s12,
  paddingBottom: spacings.s10,
  borderBottom: `${borderWidths.default} solid ${colors.neutral200}`,
})

/**
 * Fits as many columns as the width allows and lets them share what is left. With auto-fill, empty
 * columns keep their place, so a few items don't stretch across the row.
 */
const columns = (width: number) => ({
  display: 'grid',
  gridTemplateColumns: `repeat(auto-fill, minmax(${width}px, 1fr))`,
  gap: spacings.s12,
})

export const swatches = style(columns(88))
export const swatch = style({
  display: 'block',
  height: 44,
  borderRadius: radii.md,
  boxShadow: `inset 0 0 0 ${borderWidths.default} ${colors.neutral300}`,
})

export const tones = style(columns(96))
export const tone = style({
  display: 'flex',
  alignItems: 'end',
  minHeight: 60,
  padding: spacings.s12,
  borderRadius: radii.lg,
  fontSize: fontSizes.bodySm,
  fontWeight: fontWeights.bold,
})

export const surfaces = style([columns(200), { paddingBottom: spacings.s12 }])

/**
 * Sets no display of its own; it is used together with the row class, which arranges the items.
 */
export const lifts = style({ gap: spacings.s16, paddingBottom: spacings.s40 })
export const lift = style({
  flex: 1,
  display: 'grid',
  placeContent: 'center',
  justifyItems: 'center',
  height: 88,
  borderRadius: radii.lg,
  background: colors.neutral0,
})
