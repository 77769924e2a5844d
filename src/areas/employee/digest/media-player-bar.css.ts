import { globalStyle, style } from '@vanilla-extract/css'
import { layerLevel, veil } from '~/kit/overlays/dialog-host.css'
import { popover } from '~/kit/overlays/floating-panel.css'
import { cutOff } from '~/kit/styles/text.css'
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

const height = 72
const edge = `${spacings.s12} + env(safe-area-inset-bottom, 0px)`

/** Toasts and panes appear above it, and the page and its dialogs end above it. */
globalStyle(':root[data-media-player]', {
  vars: {
    '--player-height': `calc(${height}px + ${spacings.s8})`,
    '--player-room': `calc(${height}px + ${spacings.s8} + ${edge})`,
  },
})
globalStyle(':root[data-media-player] body', { paddingBlockEnd: 'var(--player-height)' })

export const bar = style({
  position: 'fixed',
  zIndex: 30,
  insetInline: spacings.s12,
  insetBlockEnd: `calc(${edge} + var(--dock-height, 0px))`,
  display: 'grid',
  gridTemplateColumns: 'auto minmax(0, 1fr) auto auto auto',
  alignItems: 'center',
  gap: spacings.s4,
  height,
  paddingInline: spacings.s12,
  borderRadius: radii.xl,
  background: colors.neutral0,
  boxShadow: `0 0 0 ${borderWidths.default} ${colors.neutral200}, ${shadows.lg}`,
  outline: `${borderWidths.default} solid transparent`,
  selectors: {
    // An open dialog covers the bars of the page.
    [`:root:has(:where(${veil}:not([data-exiting]))) &`]: { zIndex: layerLevel + 1, insetBlockEnd: `calc(${edge})` },
    // The last entries of a menu lie there, too.
    [`:root:has(${popover}) &`]: { zIndex: layerLevel - 1 },
  },
  '@media': {
    [mediaQueries.tabletPortrait]: { insetInline: 0, marginInline: 'auto', width: 560, gap: spacings.s8 },
  },
})

export const words = style({ display: 'grid', minWidth: 0, paddingInline: spacings.s8 })
export const title = style([cutOff, { fontWeight: fontWeights.bold, fontSize: fontSizes.bodySm }])
export const times = style({
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s8,
  color: colors.neutral600,
  fontSize: fontSizes.overline,
  fontVariantNumeric: 'tabular-nums',
  whiteSpace: 'nowrap',
})
export const place = style({ height: 24, minWidth: 0, flex: 1 })
export const speed = style({ minWidth: 44, paddingInline: spacings.s4 })
