import { style } from '@vanilla-extract/css'
import { cardText, snugCard } from '~/kit/styles/surfaces.css'
import { typographyCss } from '~/kit/styles/mixins'
import { colors, spacings } from '~/kit/styles/tokens'

export const page = style({
  display: 'grid',
  placeItems: 'center',
  minHeight: '88dvh',
  padding: `${spacings.s24} ${spacings.s12}`,
})

export const card = style([snugCard, { width: '100%', maxWidth: 440, textAlign: 'center', overflowWrap: 'anywhere' }])
export const picture = style({ aspectRatio: '352 / 240' })
export const words = style([cardText, { display: 'grid', gap: spacings.s8 }])
export const title = style({ ...typographyCss('heading3'), color: colors.neutral900 })
export const description = style({ color: colors.neutral600, textWrap: 'balance' })
export const wayOn = style({ selectors: { '* + &': { marginBlockStart: spacings.s16 } } })
export const waysOn = style({ display: 'grid', gap: spacings.s8 })
