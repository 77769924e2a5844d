import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { cutOff } from '~/kit/styles/text.css'
import { colors, fontWeights, radii, spacings } from '~/kit/styles/tokens'

export const tile = style({ display: 'grid', gap: spacings.s8, alignContent: 'start' })

export const picture = style({ aspectRatio: '16 / 9' })

export const ground = style({
  display: 'grid',
  placeItems: 'center',
  aspectRatio: '16 / 9',
  borderRadius: radii.lg,
  background: colors.brandPale,
  color: colors.brand1,
})

export const words = style({ display: 'grid', minWidth: 0, padding: `0 ${spacings.s4} ${spacings.s8}` })
export const name = style([cutOff, { ...typographyCss('bodySm', { fontWeight: fontWeights.bold }) }])
export const note = style([cutOff, { ...typographyCss('caption'), color: colors.neutral600 }])
