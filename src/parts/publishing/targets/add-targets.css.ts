import { style } from '@vanilla-extract/css'
import { mediaQueries, spacings } from '~/kit/styles/tokens'

/** The buttons stand beside the field where there is room. */
export const adding = style({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  gap: spacings.s12,
  '@media': { [mediaQueries.tabletPortrait]: { maxWidth: 720 } },
})

export const buttons = style({ display: 'flex', flexWrap: 'wrap', alignItems: 'center', gap: spacings.s12 })
