import { style } from '@vanilla-extract/css'
import { spacings } from '~/kit/styles/tokens'

/** Always as high, so that the search doesn't move while people type. */
export const tall = style({ height: '64dvh' })
export const search = style({
  display: 'flex',
  flex: 'none',
  gap: spacings.s4,
  padding: `${spacings.s4} ${spacings.s8} ${spacings.s8}`,
})
