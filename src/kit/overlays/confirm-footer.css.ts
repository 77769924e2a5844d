import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { colors, spacings } from '~/kit/styles/tokens'

// Footers keep their own buttons from shrinking. A long reason goes on in the next line instead.
export const footer = style({ width: '100%', selectors: { '&&': { minWidth: 0 } } })

/** Gone while there is nothing to say. */
export const reason = style([
  typographyCss('bodySm'),
  {
    color: colors.neutral700,
    textAlign: 'center',
    textWrap: 'balance',
    selectors: { '&:not(:empty)': { marginBottom: spacings.s8 } },
  },
])
