import { style } from '@vanilla-extract/css'
import { text } from '~/kit/styles/text.css'
import { spacings } from '~/kit/styles/tokens'

export const listTitle = style([text.heading4, { padding: `${spacings.s8} ${spacings.s8} ${spacings.s12}` }])

/** Below the groups, where there are any. */
export const list = style({ selectors: { 'section + &': { marginBlockStart: spacings.s24 } } })
