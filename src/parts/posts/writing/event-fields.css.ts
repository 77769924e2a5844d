import { style } from '@vanilla-extract/css'
import { spacings } from '~/kit/styles/tokens'

/** Beside each other as long as both have room. */
export const pair = style({
  display: 'grid',
  gridTemplateColumns: 'repeat(auto-fit, minmax(min(100%, 9.5rem), 1fr))',
  gap: spacings.s12,
})

/** The same for fields that have words beside their buttons. */
export const widePair = style([pair, { gridTemplateColumns: 'repeat(auto-fit, minmax(min(100%, 13rem), 1fr))' }])
