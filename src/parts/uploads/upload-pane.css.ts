import { style } from '@vanilla-extract/css'
import { spacings } from '~/kit/styles/tokens'

export const bar = style({ marginBlock: `${spacings.s4} ${spacings.s2}`, marginInlineEnd: spacings.s12 })

/** The page can still be seen behind many files. */
export const files = style({
  maxHeight: 'min(45vh, 352px)',
  overflowY: 'auto',
  marginInlineEnd: `calc(-1 * ${spacings.s12})`,
})
