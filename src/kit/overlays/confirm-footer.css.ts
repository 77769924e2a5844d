import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { colors, spacings } from '~/kit/styles/tokens'

export const footer = style({ width: '100%' })

/** Gone while there is nothing to say. */
export const reason = style([
  typographyCss('bodySm'),
  {
    color: colors.neutral700,
    textAlign: 'center',
    selectors: { '&:not(:empty)': { marginBottom: spacings.s8 } },
  },
])
