import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { colors, spacings } from '~/kit/styles/tokens'

export const card = style({
  display: 'grid',
  gap: spacings.s24,
  width: '100%',
  maxWidth: 480,
  marginInline: 'auto',
  marginBlockStart: spacings.s24,
})

export const person = style({ display: 'flex', alignItems: 'center', gap: spacings.s16, minWidth: 0 })
export const name = style(typographyCss('heading3'))
export const email = style({ color: colors.neutral600, overflowWrap: 'anywhere' })
