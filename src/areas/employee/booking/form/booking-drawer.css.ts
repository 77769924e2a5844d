import { globalStyle, style } from '@vanilla-extract/css'
import { scrollSideways } from '~/kit/styles/arranging.css'

/** One line, however many there are. */
export const suggestions = style([scrollSideways, { alignItems: 'center', whiteSpace: 'nowrap' }])
globalStyle(`${suggestions} > *`, { flexShrink: 0 })
