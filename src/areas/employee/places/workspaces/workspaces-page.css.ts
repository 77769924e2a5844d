import { style } from '@vanilla-extract/css'
import { mediaQueries, spacings } from '~/kit/styles/tokens'

/** On a phone it has the row below the building and its floors. */
export const when = style({
  display: 'flex',
  flex: '1 1 240px',
  gap: spacings.s8,
  minWidth: 0,
  order: 1,
  '@media': { [mediaQueries.tabletPortrait]: { flex: '0 1 auto', order: 0 } },
})
export const time = style({ display: 'flex', minWidth: 0 })

/** Takes the room that the window has left. On a phone the plan runs to its edges. */
export const plan = style({
  position: 'relative',
  flex: '1 0 440px',
  marginInline: 'calc(-1 * var(--edge))',
  '@media': { [mediaQueries.tabletPortrait]: { marginInline: 0 } },
})
export const planItself = style({ position: 'absolute', inset: 0 })
