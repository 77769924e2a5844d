import { globalStyle, style } from '@vanilla-extract/css'
import { wrappingRow } from '~/kit/styles/arranging.css'
import { colors, fontSizes, spacings } from '~/kit/styles/tokens'

export const tools = style([wrappingRow, { marginBlockEnd: spacings.s8 }])

/** The list's rows begin and end where the rest of the drawer does. */
export const results = style({ marginInline: `calc(-1 * ${spacings.s12})` })

globalStyle(`${results} [role="rowheader"]`, { marginInlineStart: spacings.s12 })

globalStyle(`${results} .item-disabled[data-selected]`, { background: 'none' })

/** Says why a place can't be chosen, so it has to stay readable on a row that is greyed. */
export const reason = style({ color: colors.neutral800, fontSize: fontSizes.bodySm })
globalStyle(`${results} .item-disabled`, { opacity: 1 })
globalStyle(`${results} .item-disabled img`, { opacity: 0.5 })
