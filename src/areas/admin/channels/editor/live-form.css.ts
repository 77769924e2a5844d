import { style } from '@vanilla-extract/css'
import { mediaQueries, spacings } from '~/kit/styles/tokens'

/** On a phone the address has a line to itself. */
export const stream = style({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr) auto',
  gap: spacings.s8,
  alignItems: 'center',
  '@media': { [mediaQueries.tabletPortrait]: { gridTemplateColumns: '144px minmax(0, 1fr) 48px' } },
})
export const address = style({
  gridRow: 2,
  gridColumn: '1 / -1',
  '@media': { [mediaQueries.tabletPortrait]: { gridRow: 'auto', gridColumn: 'auto' } },
})

export const addButton = style({ justifySelf: 'start' })
