import { style } from '@vanilla-extract/css'
import { borderWidths, colors, mediaQueries, radii, shadows, spacings } from '~/kit/styles/tokens'

const edge = spacings.s16

/** Below the bar, which it is placed by: a field in the middle of that has no room for a preview. */
export const panel = style({
  vars: { '--edge': edge, '--body-height': `calc(100dvh - var(--bar-height) - ${spacings.s96})` },
  position: 'absolute',
  insetBlockStart: `calc(100% - ${spacings.s8})`,
  insetInlineEnd: spacings.s12,
  boxSizing: 'border-box',
  width: `min(800px, calc(100vw - ${spacings.s24}))`,
  padding: `${spacings.s12} ${edge} 0`,
  background: colors.neutral0,
  borderRadius: radii.xl,
  boxShadow: `0 0 0 ${borderWidths.default} ${colors.neutral200}, ${shadows.xl}`,
  outline: `${borderWidths.default} solid transparent`,
  '@media': { [mediaQueries.tabletLandscape]: { insetInlineEnd: spacings.s40 } },
})

export const body = style({
  vars: { '--preview-height': `calc(var(--body-height) - ${spacings.s32})` },
  maxHeight: 'var(--body-height)',
  marginInline: `calc(-1 * ${edge})`,
  padding: `${spacings.s8} ${edge} ${spacings.s16}`,
  overflowY: 'auto',
  overscrollBehavior: 'contain',
})
