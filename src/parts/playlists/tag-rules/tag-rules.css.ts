import { style } from '@vanilla-extract/css'
import { listResetCss, typographyCss } from '~/kit/styles/mixins'
import { colors, spacings } from '~/kit/styles/tokens'

export const uses = style({ ...listResetCss(), display: 'grid', gap: spacings.s8, overflowWrap: 'anywhere' })

/** In a footer: away from what saves. */
export const atStart = style({ marginInlineEnd: 'auto' })

export const description = style({
  ...typographyCss('bodySm'),
  display: 'flex',
  alignItems: 'center',
  justifyContent: 'space-between',
  gap: spacings.s8,
  color: colors.neutral600,
  overflowWrap: 'anywhere',
})
