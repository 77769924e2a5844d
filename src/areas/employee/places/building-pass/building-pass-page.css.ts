import { style } from '@vanilla-extract/css'
import { mediaQueries, spacings } from '~/kit/styles/tokens'

export const tools = style({
  display: 'flex',
  flexWrap: 'wrap',
  alignItems: 'center',
  justifyContent: 'space-between',
  gap: spacings.s8,
})
export const search = style({
  width: '100%',
  '@media': { [mediaQueries.tabletPortrait]: { width: 320 } },
})
