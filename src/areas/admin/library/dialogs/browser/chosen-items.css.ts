import { style } from '@vanilla-extract/css'
import { listResetCss, typographyCss } from '~/kit/styles/mixins'
import { cutOff } from '~/kit/styles/text.css'
import { colors, fontWeights, radii, spacings } from '~/kit/styles/tokens'

export const items = style({
  ...listResetCss(),
  display: 'flex',
  gap: spacings.s8,
  minWidth: 0,
  overflowX: 'auto',
  scrollbarWidth: 'thin',
})

export const item = style({
  flex: 'none',
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s8,
  maxWidth: 240,
  padding: spacings.s4,
  borderRadius: radii.md,
  background: colors.neutral100,
})

export const name = style([cutOff, { ...typographyCss('caption', { fontWeight: fontWeights.bold }) }])
