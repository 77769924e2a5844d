import { style } from '@vanilla-extract/css'
import { listResetCss, typographyCss } from '~/kit/styles/mixins'
import { colors, spacings } from '~/kit/styles/tokens'

export const progress = style({
  ...typographyCss('bodySm'),
  display: 'grid',
  gap: spacings.s8,
  color: colors.neutral600,
})

export const failure = style({
  ...typographyCss('bodySm'),
  display: 'grid',
  justifyItems: 'start',
  gap: spacings.s12,
  color: colors.neutral700,
})

/** The page can still be seen behind many of them. */
export const failures = style({
  ...listResetCss(),
  maxHeight: 'min(45vh, 352px)',
  overflowY: 'auto',
  marginInlineEnd: `calc(-1 * ${spacings.s12})`,
})
