import { style } from '@vanilla-extract/css'
import { listResetCss, textEllipsis, typographyCss } from '~/kit/styles/mixins'
import { colors, fontWeights, spacings } from '~/kit/styles/tokens'

export const body = style({ display: 'grid', gap: spacings.s16, color: colors.neutral700 })

export const strip = style({
  ...listResetCss(),
  display: 'flex',
  gap: spacings.s12,
  marginInline: 'calc(-1 * var(--edge))',
  paddingInline: 'var(--edge)',
  overflowX: 'auto',
})

export const item = style({ flex: 'none', width: 96, display: 'grid', gap: spacings.s4 })

export const name = style({
  ...typographyCss('caption'),
  ...textEllipsis(2),
  fontWeight: fontWeights.bold,
  color: colors.neutral900,
  overflowWrap: 'anywhere',
})

export const others = style({
  flex: 'none',
  alignSelf: 'start',
  display: 'grid',
  placeItems: 'center',
  width: 96,
  height: 96,
  fontWeight: fontWeights.bold,
})
