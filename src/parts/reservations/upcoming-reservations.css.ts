import { globalStyle, style } from '@vanilla-extract/css'
import { scrollSideways } from '~/kit/styles/arranging.css'
import { borderWidths, colors, spacings } from '~/kit/styles/tokens'

export const list = style({})
globalStyle(`${list} > * + *`, { borderBlockStart: `${borderWidths.default} solid ${colors.neutral200}` })

export const strip = style([scrollSideways, { alignItems: 'start', gap: spacings.s20, scrollSnapType: 'x proximity' }])
/** The edge of the next one says that there is more. */
globalStyle(`${strip} > li`, { flex: '0 0 85%', scrollSnapAlign: 'start' })
