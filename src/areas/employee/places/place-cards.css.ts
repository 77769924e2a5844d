import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { colors, spacings } from '~/kit/styles/tokens'

export const details = style({ ...typographyCss('bodySm'), color: colors.neutral700 })

export const workspace = style({
  display: 'flex',
  alignItems: 'center',
  justifyContent: 'space-between',
  gap: spacings.s8,
  height: '100%',
  padding: 0,
  paddingInlineEnd: spacings.s12,
})
