import { style } from '@vanilla-extract/css'
import { wrappingRow } from '~/kit/styles/arranging.css'
import { mediaQueries, spacings } from '~/kit/styles/tokens'

/** The button has a line to itself on a phone. */
export const top = style({
  display: 'grid',
  gap: spacings.s12,
  '@media': {
    [mediaQueries.tabletPortrait]: { gridTemplateColumns: 'minmax(0, 1fr) auto', alignItems: 'center' },
  },
})
export const tabs = style({ minWidth: 0 })
export const actions = style([wrappingRow])
export const create = style({ flex: '1 1 auto' })
