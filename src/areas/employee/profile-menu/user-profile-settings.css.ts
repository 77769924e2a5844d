/*
 * Styles the small line below the settings, with its two pieces pushed to opposite ends.
 */
import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { colors, spacings } from '~/kit/styles/tokens'

export const about = style({
  ...typographyCss('caption'),
  display: 'flex',
  justifyContent: 'space-between',
  gap: spacings.s12,
  paddingBlock: spacings.s16,
  color: colors.neutral600,
})
