import { globalStyle, style } from '@vanilla-extract/css'
import { colorWithOpacity } from '~/kit/styles/color'
import { borderWidths, colors, mediaQueries, radii, spacings } from '~/kit/styles/tokens'

const onDesk = mediaQueries.tabletLandscape
const shadowAbove = `0 -12px 32px -8px ${colorWithOpacity({ color: colors.brand3, opacity: 0.14 })}`

/** Reaches to the sides of the page, whose padding is `--edge`. */
export const bar = style({
  position: 'sticky',
  zIndex: 10,
  bottom: 0,
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s12,
  flex: 'none',
  marginBlockStart: 'auto',
  marginInline: 'calc(-1 * var(--edge, 0px))',
  padding: `${spacings.s12} ${spacings.s16} calc(${spacings.s16} + env(safe-area-inset-bottom))`,
  borderRadius: `${radii.xl} ${radii.xl} 0 0`,
  background: colors.neutral0,
  boxShadow: `0 0 0 ${borderWidths.default} ${colors.neutral200}, ${shadowAbove}`,
  // High-contrast colours take shadows away, and show this line.
  outline: `${borderWidths.default} solid transparent`,
  '@media': {
    [onDesk]: {
      padding: `${spacings.s16} ${spacings.s32}`,
      borderRadius: `0 0 ${radii.xl} ${radii.xl}`,
      boxShadow: `inset 0 ${borderWidths.default} 0 ${colors.neutral200}, ${shadowAbove}`,
    },
  },
})

// Toasts and panes keep clear of it.
globalStyle(':root[data-save-bar]', { vars: { '--dock-height': `calc(${spacings.s64} + ${spacings.s16})` } })

export const words = style({
  display: 'none',
  flex: 1,
  color: colors.neutral700,
  '@media': { [onDesk]: { display: 'block' } },
})

/** The one with more words gets more room. */
export const button = style({ flex: 'auto', '@media': { [onDesk]: { flex: 'none', minWidth: 128 } } })
