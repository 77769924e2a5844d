import { style } from '@vanilla-extract/css'
import { spacings } from '~/kit/styles/tokens'

export const detail = style({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  gap: spacings.s20,
  overflowWrap: 'anywhere',
})

/** As wide as the display that a card is made for. */
export const card = style({ position: 'relative', aspectRatio: '16 / 9', overflow: 'hidden' })
