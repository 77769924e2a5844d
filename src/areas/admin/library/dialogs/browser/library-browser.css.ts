import { style } from '@vanilla-extract/css'
import { mediaQueries, spacings } from '~/kit/styles/tokens'

const desk = mediaQueries.tabletLandscape

export const browser = style({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  gap: spacings.s24,
  '@media': { [desk]: { gridTemplateColumns: '240px minmax(0, 1fr)', alignItems: 'start' } },
})

/** For the body of the dialog around it, which then takes all the height there is. */
export const roomy = style({ height: '100dvh', containerType: 'size' })

/** Stays in sight beside many contents. */
export const tree = style({ position: 'sticky', top: 0, maxHeight: '100cqb', overflowY: 'auto' })

export const shelf = style({ minWidth: 0 })

export const top = style({
  display: 'flex',
  flexWrap: 'wrap',
  alignItems: 'center',
  gap: spacings.s8,
  marginBlockEnd: spacings.s8,
})
export const search = style({ flex: '1 1 240px' })
