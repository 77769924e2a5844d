import { style } from '@vanilla-extract/css'
import { picture } from '~/kit/styles/surfaces.css'
import { typographyCss } from '~/kit/styles/mixins'
import { colors, fontSizes, spacings } from '~/kit/styles/tokens'

export const card = style({ display: 'grid', gap: spacings.s16 })

/** The words stand below a photo, and beside the sign of a building without one. */
export const below = style({ display: 'grid', gap: spacings.s12 })
export const beside = style({ display: 'flex', alignItems: 'center', gap: spacings.s12 })

export const photo = style([picture, { height: 148 }])

export const words = style({ display: 'grid', gap: spacings.s4, minWidth: 0 })
export const name = style({ ...typographyCss('heading4'), overflowWrap: 'anywhere' })
export const detail = style({ color: colors.neutral600, fontSize: fontSizes.bodySm })

export const waysIn = style({ display: 'flex', flexWrap: 'wrap', gap: spacings.s8 })
