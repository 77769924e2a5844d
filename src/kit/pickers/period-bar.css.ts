import { style } from '@vanilla-extract/css'
import {
  borderWidths,
  colors,
  fontSizes,
  fontWeights,
  mediaQueries,
  radii,
  shadows,
  spacings,
} from '~/kit/styles/tokens'

const onDesk = mediaQueries.tabletLandscape

export const bar = style({
  display: 'flex',
  flexWrap: 'wrap',
  alignItems: 'center',
  gap: `${spacings.s8} ${spacings.s16}`,
  minWidth: 0,
})

export const controls = style({
  display: 'flex',
  flexWrap: 'wrap',
  alignItems: 'center',
  flex: '1 1 100%',
  gap: spacings.s8,
  '@media': { [onDesk]: { flex: 'none', maxWidth: '100%' } },
})

/** As wide as a phone; on a desk as wide as its words. */
export const steps = style({
  flex: '1 1 100%',
  display: 'flex',
  alignItems: 'center',
  justifyContent: 'space-between',
  padding: spacings.s4,
  borderRadius: radii.full,
  background: colors.neutral0,
  boxShadow: `inset 0 0 0 ${borderWidths.default} ${colors.neutral300}, ${shadows.sm}`,
  '@media': { [onDesk]: { flex: 'none' } },
})

export const name = style({
  // The arrows beside it would cut its focus ring.
  position: 'relative',
  zIndex: 1,
  display: 'inline-flex',
  alignItems: 'center',
  justifyContent: 'center',
  gap: spacings.s8,
  minHeight: 44,
  paddingInline: spacings.s12,
  borderRadius: radii.full,
  fontSize: fontSizes.bodySm,
  fontWeight: fontWeights.bold,
  fontVariantNumeric: 'tabular-nums',
  cursor: 'pointer',
  selectors: { '&[data-hovered], &[aria-expanded=true]': { background: colors.neutral100 } },
})

export const note = style({ color: colors.neutral700, fontSize: fontSizes.bodySm })

export const panel = style({
  display: 'grid',
  gap: spacings.s16,
  paddingInline: spacings.s20,
  '@media': { [mediaQueries.tabletPortrait]: { width: 464, maxWidth: '100%', padding: spacings.s16 } },
})

export const presets = style({
  display: 'grid',
  gridTemplateColumns: 'repeat(2, minmax(0, 1fr))',
  gap: spacings.s8,
  '@media': { [mediaQueries.tabletPortrait]: { gridTemplateColumns: 'repeat(3, minmax(0, 1fr))' } },
})
