import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { colors, mediaQueries } from '~/kit/styles/tokens'

/** Before the buttons, and above them on a phone. */
export const waiting = style({
  ...typographyCss('bodySm'),
  alignSelf: 'center',
  flex: '1 1 100%',
  color: colors.neutral600,
  selectors: { '&:empty': { display: 'none' } },
  '@media': { [mediaQueries.tabletPortrait]: { flex: 1 } },
})
