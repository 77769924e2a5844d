import { style } from '@vanilla-extract/css'
import { oneLine } from '~/kit/styles/mixins'
import { spacings } from '~/kit/styles/tokens'

export const buttons = style({
  position: 'relative',
  display: 'flex',
  flexWrap: 'wrap',
  gap: spacings.s8,
  width: '100%',
})
export const button = style({ flex: '1 1 100px', minWidth: 'max-content', whiteSpace: oneLine })
