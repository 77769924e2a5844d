import { style } from '@vanilla-extract/css'
import { spacings } from '~/kit/styles/tokens'

export const fields = style({ display: 'grid', gap: spacings.s16 })

/** From and until, beside each other where both fit. */
export const editor = style({
  display: 'grid',
  gridTemplateColumns: 'repeat(auto-fit, minmax(min(100%, 320px), 1fr))',
  alignItems: 'start',
  gap: spacings.s16,
})
export const bound = style({ display: 'grid', gridTemplateColumns: '88px minmax(0, 1fr)', gap: spacings.s8 })
