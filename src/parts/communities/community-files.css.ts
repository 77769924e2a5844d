import { style } from '@vanilla-extract/css'
import { colors, radii, spacings } from '~/kit/styles/tokens'

export const files = style({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  gap: spacings.s12,
  borderRadius: radii.lg,
  selectors: { '&[data-drop-target]': { background: colors.brandPale } },
})
export const bar = style({ display: 'flex', alignItems: 'center', gap: spacings.s8, minHeight: 44, minWidth: 0 })
export const place = style({ flex: 1, minWidth: 0, overflowWrap: 'anywhere' })
