import { globalStyle, style } from '@vanilla-extract/css'
import { scrollSideways } from '~/kit/styles/arranging.css'
import { colors, spacings } from '~/kit/styles/tokens'
import { typographyCss } from '~/kit/styles/mixins'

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

/** One line, however many there are. */
export const suggestions = style([scrollSideways, { alignItems: 'center', whiteSpace: 'nowrap' }])
globalStyle(`${suggestions} > *`, { flexShrink: 0 })
