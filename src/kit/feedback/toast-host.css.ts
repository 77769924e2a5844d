import { style } from '@vanilla-extract/css'
import { mediaQueries, spacings } from '~/kit/styles/tokens'

/** Above everything. What lies beside a toast can still be pressed. */
export const host = style({
  position: 'fixed',
  zIndex: 5000,
  insetInline: spacings.s12,
  bottom: `calc(${spacings.s12} + env(safe-area-inset-bottom))`,
  display: 'grid',
  gap: spacings.s8,
  pointerEvents: 'none',
  '@media': {
    [mediaQueries.tabletPortrait]: {
      // In the middle: menus have their account button at one end, panes stand at the other.
      insetInline: 0,
      marginInline: 'auto',
      bottom: `calc(${spacings.s24} + env(safe-area-inset-bottom))`,
      width: 460,
    },
  },
})

export const place = style({ pointerEvents: 'auto' })
