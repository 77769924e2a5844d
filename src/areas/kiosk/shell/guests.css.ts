import { style } from '@vanilla-extract/css'
import { spacings } from '~/kit/styles/tokens'

/** Lies over the start of the page, which keeps its own ground. */
export const page = style({ position: 'relative', minHeight: '100dvh' })

export const waysOut = style({
  position: 'relative',
  zIndex: 1,
  display: 'flex',
  justifyContent: 'end',
  gap: spacings.s4,
  padding: `${spacings.s8} ${spacings.s12} 0`,
})
