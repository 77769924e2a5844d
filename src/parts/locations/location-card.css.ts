import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { colors, fontSizes, spacings } from '~/kit/styles/tokens'

export const card = style({ display: 'grid', gap: spacings.s16 })

export const place = style({ display: 'grid', gap: spacings.s12 })

/** As high without a photo, so that nothing moves when the building arrives. */
export const photo = style({ height: 148 })

export const words = style({ display: 'grid', gap: spacings.s4, minWidth: 0 })
export const name = style({ ...typographyCss('heading4'), overflowWrap: 'anywhere' })
export const detail = style({ color: colors.neutral600, fontSize: fontSizes.bodySm })

export const waysIn = style({ display: 'flex', flexWrap: 'wrap', gap: spacings.s8 })
