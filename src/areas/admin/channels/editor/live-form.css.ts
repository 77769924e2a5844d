import { style } from '@vanilla-extract/css'
import { mediaQueries, spacings } from '~/kit/styles/tokens'

const onDesk = mediaQueries.tabletPortrait

/** On a phone the address has a line to itself. */
export const onlyStream = style({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  gap: spacings.s8,
  alignItems: 'center',
  '@media': { [onDesk]: { gridTemplateColumns: '144px minmax(0, 1fr)' } },
})
/** Beside others, it can be removed. */
export const stream = style([
  onlyStream,
  {
    gridTemplateColumns: 'minmax(0, 1fr) auto',
    '@media': { [onDesk]: { gridTemplateColumns: '144px minmax(0, 1fr) 48px' } },
  },
])
export const address = style({
  gridRow: 2,
  gridColumn: '1 / -1',
  '@media': { [onDesk]: { gridRow: 'auto', gridColumn: 'auto' } },
})

export const addButton = style({ justifySelf: 'start' })
