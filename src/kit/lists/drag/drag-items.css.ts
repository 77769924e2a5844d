import { globalStyle, style } from '@vanilla-extract/css'
import { layerLevel } from '~/kit/overlays/dialog-host.css'
import { oneLine, typographyCss } from '~/kit/styles/mixins'
import { borderWidths, colors, durations, radii, shadows, spacings } from '~/kit/styles/tokens'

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
})

export const goingBack = style({
  transition: ['width', 'height', 'opacity', 'left', 'top'].map((name) => `${name} ${durations.slow}`).join(),
})

export const name = style({ overflow: 'hidden', textOverflow: 'ellipsis', whiteSpace: oneLine })

globalStyle('.clm-drag-box-item-source', { opacity: 0.5 })
globalStyle('.clm-drag-box-valid-target', {
  outline: `${borderWidths.fat} solid ${colors.brand1}`,
  outlineOffset: borderWidths.fat,
})
globalStyle('.clm-drag-box-invalid-target', { cursor: 'not-allowed' })
