import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { colors, spacings } from '~/kit/styles/tokens'

export const figures = style({ display: 'flex', gap: spacings.s16 })
/** The number stands first, whatever the words below it need. */
export const figure = style({
  display: 'flex',
  flexDirection: 'column-reverse',
  justifyContent: 'flex-end',
  flex: 1,
  minWidth: 0,
})
export const number = style({ ...typographyCss('heading3'), fontVariantNumeric: 'tabular-nums' })
export const label = style({ ...typographyCss('bodySm'), color: colors.neutral600, overflowWrap: 'anywhere' })
