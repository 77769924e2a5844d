import { style } from '@vanilla-extract/css'
import { listResetCss } from '~/kit/styles/mixins'
import { mediaQueries, spacings } from '~/kit/styles/tokens'

export const readers = style({ ...listResetCss(), display: 'grid', gap: spacings.s8 })

/** On a phone the right stands below the name. */
export const reader = style({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr) auto',
  alignItems: 'center',
  gap: spacings.s8,
  '@media': { [mediaQueries.tabletPortrait]: { gridTemplateColumns: 'minmax(0, 1fr) 152px auto' } },
})

export const name = style({ minWidth: 0 })

export const right = style({
  '@media': { [`not all and ${mediaQueries.tabletPortrait}`]: { gridRow: 2, gridColumn: '1 / -1' } },
})

export const add = style({ justifySelf: 'start' })
