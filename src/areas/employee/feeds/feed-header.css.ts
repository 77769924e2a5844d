import { style } from '@vanilla-extract/css'
import { mediaQueries, spacings } from '~/kit/styles/tokens'

export const people = style({ flex: 1, minWidth: 'fit-content' })

/** As high as a header with a line of words. */
export const skeleton = style({
  display: 'grid',
  height: 348,
  '@media': { [mediaQueries.tabletPortrait]: { height: 480 }, [mediaQueries.tabletLandscape]: { height: 312 } },
})

/** They stay together where the line breaks. */
export const actions = style({ display: 'flex', flexWrap: 'wrap', gap: spacings.s8 })
