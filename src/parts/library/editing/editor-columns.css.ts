import { style } from '@vanilla-extract/css'
import { mediaQueries, spacings } from '~/kit/styles/tokens'

const desk = mediaQueries.tabletLandscape

export const columns = style({
  display: 'flex',
  flexDirection: 'column',
  gap: spacings.s24,
  '@media': {
    [desk]: {
      display: 'grid',
      gridTemplateColumns: 'minmax(0, 1fr) minmax(0, 1fr)',
      alignItems: 'start',
      gap: spacings.s32,
    },
  },
})

export const form = style({ display: 'flex', flexDirection: 'column', gap: spacings.s20, minWidth: 0 })

export const aside = style({ minWidth: 0 })

export const preview = style({
  order: -1,
  minWidth: 0,
  '@media': { [desk]: { order: 0, position: 'sticky', top: 0 } },
})
