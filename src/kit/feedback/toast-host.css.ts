import { style } from '@vanilla-extract/css'
import { mediaQueries, spacings } from '~/kit/styles/tokens'

/**
 * Above everything but a bar at the page's lower edge, which sets `--dock-height`. What rises from there sets
 * `--toast-place`. What lies beside can be pressed.
 */
export const host = style({
  position: 'fixed',
  zIndex: 5000,
  insetInline: spacings.s12,
  insetBlock: `var(--toast-place, auto calc(${spacings.s12} + var(--dock-height, 0px) + env(safe-area-inset-bottom)))`,
  display: 'grid',
  gap: spacings.s8,
  pointerEvents: 'none',
  '@media': {
    [mediaQueries.tabletPortrait]: {
      // In the middle: menus have their account button at one end, panes stand at the other.
      insetInline: 0,
      marginInline: 'auto',
      insetBlock: `auto calc(${spacings.s24} + var(--dock-height, 0px) + env(safe-area-inset-bottom))`,
      width: 460,
    },
  },
})

export const place = style({ pointerEvents: 'auto' })
