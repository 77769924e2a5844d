/*
 * Styles the box carried under the pointer, its pile of pictures, and the marks that a drag leaves
 * on elements of the page.
 */
import { globalStyle, style } from '@vanilla-extract/css'
import { layerLevel } from '~/kit/overlays/dialog-host.css'
import { oneLine, typographyCss } from '~/kit/styles/mixins'
import { borderWidths, colors, durations, radii, shadows, spacings } from '~/kit/styles/tokens'

/**
 * `left` and `top` come inline from `showBox`. Its inline width is capped by `maxWidth`, so over a
 * wide row the box starts narrower than the row.
 */
export const box = style({
  ...typographyCss('bodyMd'),
  position: 'fixed',
  zIndex: layerLevel + 1,
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s8,
  maxWidth: 280,
  padding: `${spacings.s12} ${spacings.s16}`,
  borderRadius: radii.md,
  background: colors.neutral0,
  boxShadow: shadows.lg,
  color: colors.neutral900,
  // Otherwise it would always be the element under the pointer.
  pointerEvents: 'none',
  // Pictures that it passes needn't be drawn again.
  willChange: 'transform',
})

/**
 * Added only for the way back: with it during the drag, the box would lag behind the pointer.
 */
export const goingBack = style({
  transition: ['width', 'height', 'opacity', 'left', 'top'].map((name) => `${name} ${durations.slow}`).join(),
})

export const pile = style({ display: 'grid', flex: 'none', marginInlineEnd: spacings.s4 })
/**
 * Both pictures share one grid cell; the second is shifted by 5px and lies behind the first.
 */
export const picture = style({
  gridArea: '1 / 1',
  width: 64,
  height: 44,
  borderRadius: radii.sm,
  objectFit: 'cover',
  background: colors.neutral200,
  boxShadow: `0 0 0 ${borderWidths.fat} ${colors.neutral0}`,
  selectors: { '& + &': { translate: '5px 5px', zIndex: -1 } },
})

export const name = style({ overflow: 'hidden', textOverflow: 'ellipsis', whiteSpace: oneLine })

// Global names, because the drag adds these classes to elements that other components draw.
globalStyle('.clm-drag-box-item-source', { opacity: 0.5 })
globalStyle('.clm-drag-box-valid-target', {
  outline: `${borderWidths.fat} solid ${colors.brand1}`,
  outlineOffset: borderWidths.fat,
})
globalStyle('.clm-drag-box-invalid-target', { cursor: 'not-allowed' })
