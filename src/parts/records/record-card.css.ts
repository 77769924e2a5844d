import { globalStyle, style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { tinted } from '~/kit/styles/surfaces.css'
import { cutOffAfterTwo } from '~/kit/styles/text.css'
import { colors, fontWeights, spacings } from '~/kit/styles/tokens'

export const card = style([tinted, { minWidth: 0 }])
export const picture = style({ aspectRatio: '3 / 2' })
/** In the dark frame of its display. */
export const widePicture = style({ aspectRatio: '16 / 9', border: `3px solid ${colors.neutral900}` })
export const off = style({ filter: 'grayscale(1) brightness(0.6)' })
export const words = style({
  display: 'grid',
  paddingBlock: `${spacings.s8} ${spacings.s4}`,
  paddingInline: `${spacings.s4} var(--menu-room, ${spacings.s4})`,
})
export const name = style([cutOffAfterTwo, { fontWeight: fontWeights.bold }])
export const note = style([cutOffAfterTwo, { ...typographyCss('bodySm'), color: colors.neutral700 }])

// The menu stands beside the name. Margins in percent go by the card's width, as the height of its picture does.
globalStyle(`[role=row]:has(> [role=gridcell] ${picture})`, {
  vars: { '--menu-margin': `calc(200% / 3 + ${spacings.s8}) auto` },
})
globalStyle(`[role=row]:has(> [role=gridcell] ${widePicture})`, {
  vars: { '--menu-margin': `calc(900% / 16 + ${spacings.s8}) auto` },
})
