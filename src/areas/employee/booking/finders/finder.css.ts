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

export const card = style({
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s12,
  minHeight: 72,
  paddingBlock: spacings.s4,
})
export const words = style({ display: 'grid', flex: 1, minWidth: 0 })
export const details = style({ color: colors.neutral700, fontSize: fontSizes.bodySm })
export const status = style({ minHeight: '1.5em', fontSize: fontSizes.bodySm })
/** Its cross stands below that of the drawer. */
export const remove = style({ marginInlineEnd: -10 })
