import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { colors, fontWeights } from '~/kit/styles/tokens'

/** A line of its own above the buttons. */
export const problem = style({
  ...typographyCss('bodySm', { fontWeight: fontWeights.bold }),
  flex: '1 1 100%',
  color: colors.negative,
})
