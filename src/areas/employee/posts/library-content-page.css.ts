import { style } from '@vanilla-extract/css'
import { spacings } from '~/kit/styles/tokens'

export const content = style({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  gap: spacings.s20,
  width: '100%',
  maxWidth: 960,
})
export const edit = style({ justifySelf: 'start' })
