import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { colors, fontWeights, spacings } from '~/kit/styles/tokens'

export const editor = style({ display: 'grid', gap: spacings.s16, minWidth: 0 })
export const pair = style({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 4fr) minmax(0, 5fr)',
  gap: spacings.s8,
})
export const summary = style({
  ...typographyCss('bodyMd', { fontWeight: fontWeights.bold }),
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s8,
  color: colors.neutral800,
})
export const customDay = style({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 4fr) minmax(0, 5fr)',
  alignItems: 'center',
  gap: spacings.s8,
})
