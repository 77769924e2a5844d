import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { wideStack } from '~/kit/styles/arranging.css'
import { colors, spacings } from '~/kit/styles/tokens'

export const form = style([wideStack, { gap: spacings.s12 }])

/** One line on a phone too, above its keyboard. */
export const footer = style({ display: 'flex', alignItems: 'center', gap: spacings.s4, width: '100%' })
export const missing = style({
  flex: 1,
  minWidth: 0,
  paddingInline: spacings.s8,
  color: colors.neutral600,
  textAlign: 'end',
  ...typographyCss('caption'),
})
