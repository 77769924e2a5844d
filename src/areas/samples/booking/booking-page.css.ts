import { style } from '@vanilla-extract/css'
import { mediaQueries, spacings } from '~/kit/styles/tokens'

const stacked = { display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', alignContent: 'start', gap: 'inherit' }

/** On a desk the chosen place, or the person's bookings, stand beside the list; on a phone below it. */
export const columns = style([
  stacked,
  { '@media': { [mediaQueries.tabletLandscape]: { gridTemplateColumns: 'minmax(0, 1fr) 400px' } } },
])
export const column = style(stacked)

export const wish = style({ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: spacings.s16 })
export const search = style({ display: 'grid', gap: spacings.s12, marginBlockEnd: spacings.s16 })

/** In sight while people go through the list. */
export const chosen = style({ position: 'sticky', insetBlockStart: spacings.s96 })
export const chosenPlace = style({ display: 'grid', gap: spacings.s16, marginBlockEnd: spacings.s16 })
