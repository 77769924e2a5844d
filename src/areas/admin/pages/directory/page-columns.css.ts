import { globalStyle, style } from '@vanilla-extract/css'
import { stack } from '~/kit/styles/arranging.css'
import { spacings } from '~/kit/styles/tokens'

/** Each name as wide as it is, so that it stands at the start also where that is on the right. */
export const feeds = style([stack, { justifyItems: 'start', gap: spacings.s4 }])
export const feed = style({ display: 'grid', gridTemplateColumns: 'minmax(0, auto)', minWidth: 0, maxWidth: '100%' })
globalStyle(`${feed} > *`, { minHeight: 24 })
// Below each other, none may reach over its neighbour: a press would open that.
globalStyle(`${feed}:not(:only-child) > *`, { paddingBlock: spacings.s2, marginBlock: `calc(-1 * ${spacings.s2})` })
