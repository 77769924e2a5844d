import { globalStyle, style } from '@vanilla-extract/css'
import { mediaQueries, spacings } from '~/kit/styles/tokens'

/**
 * Above everything but what stands at the page's lower edge: a bar sets `--dock-height`, the one for ticked records
 * `--batch-bar-height`, and what is read aloud `--player-height`. What rises from there sets `--toast-place`. What lies beside can be pressed.
 */
export const host = style({
  vars: { '--docks': 'calc(var(--dock-height, 0px) + var(--batch-bar-height, 0px) + var(--player-height, 0px))' },
  position: 'fixed',
  zIndex: 5000,
  insetInline: spacings.s12,
  insetBlock: `var(--toast-place, auto calc(${spacings.s12} + var(--docks) + env(safe-area-inset-bottom)))`,
  display: 'grid',
  gap: spacings.s8,
  pointerEvents: 'none',
  '@media': {
    [mediaQueries.tabletPortrait]: {
      // In the middle: menus have their account button at one end, panes stand at the other.
      insetInline: 0,
      marginInline: 'auto',
      insetBlock: `var(--toast-place, auto calc(${spacings.s24} + var(--docks) + env(safe-area-inset-bottom)))`,
      width: 460,
    },
  },
})

// On a phone, "Try again" of a list that has failed stands where messages lie, and the page's menu and buttons above it: in
// between there is only the list's search. A dialog above it knows better.
globalStyle(':where(:root[data-failed-list])', {
  vars: { '--toast-place': `calc(${spacings.s96} + ${spacings.s24} + env(safe-area-inset-top)) auto` },
  '@media': {
    [mediaQueries.tabletPortrait]: {
      vars: { '--toast-place': `calc(${spacings.s12} + env(safe-area-inset-top)) auto` },
    },
  },
})

export const place = style({ pointerEvents: 'auto' })
