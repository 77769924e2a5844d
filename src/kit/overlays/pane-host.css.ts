import { style } from '@vanilla-extract/css'
import { borderWidths, colors, mediaQueries, radii, shadows, spacings } from '~/kit/styles/tokens'
import { layerLevel, veil } from './dialog-host.css'
import { popover } from './floating-panel.css'

const desk = mediaQueries.tabletPortrait

/** Bars at the page's lower edge stay in reach. */
const docks = 'var(--dock-height, 0px) + var(--batch-bar-height, 0px) + var(--player-height, 0px)'
/** Messages that stay, and a gap. Only beside a wide page is there room for both. */
const messages = `var(--toasts-height, 0px) + min(var(--toasts-height, 0px), ${spacings.s8})`

export const corner = style({
  position: 'fixed',
  zIndex: layerLevel - 1,
  insetInline: spacings.s12,
  bottom: `calc(${spacings.s12} + ${docks} + ${messages} + env(safe-area-inset-bottom))`,
  display: 'grid',
  gap: spacings.s8,
  pointerEvents: 'none',
  '@media': {
    [desk]: {
      // The buttons of dialogs and drawers are in this corner, so panes go to the other one meanwhile.
      zIndex: layerLevel + 1,
      insetInline: `auto ${spacings.s32}`,
      bottom: `calc(${spacings.s32} + ${docks} + ${messages})`,
      width: 368,
      selectors: {
        [`body:has(${veil}) &`]: { insetInline: `${spacings.s32} auto` },
        // The last entries of a menu lie there, too.
        [`body:has(${popover}) &`]: { zIndex: layerLevel - 1 },
      },
    },
    [mediaQueries.desktop]: { bottom: `calc(${spacings.s32} + ${docks})` },
  },
})

export const pane = style({
  pointerEvents: 'auto',
  paddingBlock: spacings.s8,
  paddingInline: `${spacings.s20} ${spacings.s8}`,
  borderRadius: radii.xl,
  background: colors.neutral0,
  boxShadow: `0 0 0 ${borderWidths.default} ${colors.neutral200}, ${shadows.lg}`,
  // High-contrast colours take shadows away, and show this line.
  outline: `${borderWidths.default} solid transparent`,
})

export const loading = style({ marginBlock: spacings.s14 })

export const failure = style({
  display: 'flex',
  alignItems: 'center',
  justifyContent: 'space-between',
  gap: spacings.s8,
})
