import { style } from '@vanilla-extract/css'
import { spacings } from '~/kit/styles/tokens'

export const detail = style({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  gap: spacings.s20,
  overflowWrap: 'anywhere',
})
