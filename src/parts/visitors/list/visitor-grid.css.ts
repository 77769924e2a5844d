import { globalStyle, style } from '@vanilla-extract/css'
import { soft } from '~/kit/styles/text.css'
import { mediaQueries, spacings } from '~/kit/styles/tokens'

/** Stands where the headings of the list do. */
export const total = style([soft, { paddingInline: spacings.s12 }])

/** The lines between rows and the ground of chosen ones run close to the card's edges. A row's box stands beside its face. */
export const list = style({
  marginInline: `calc(-1 * ${spacings.s12})`,
  vars: { '--tick-inset': '10px', '--menu-inset': spacings.s4 },
  '@media': { [mediaQueries.tabletLandscape]: { vars: { '--tick-inset': '14px', '--menu-inset': spacings.s14 } } },
})
globalStyle(`${list} [role="rowheader"]`, { marginInlineStart: spacings.s12 })
