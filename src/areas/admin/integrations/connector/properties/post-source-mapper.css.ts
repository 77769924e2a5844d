import { style } from '@vanilla-extract/css'
import { mediaQueries, spacings } from '~/kit/styles/tokens'

const desk = mediaQueries.desktop

/** The preview stays beside the fields where there is room, and stands above them elsewhere. */
export const columns = style({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  gap: spacings.s24,
  '@media': { [desk]: { gridTemplateColumns: 'minmax(0, 1fr) 240px', alignItems: 'start' } },
})
export const preview = style({ '@media': { [desk]: { order: 1, position: 'sticky', top: 0 } } })
