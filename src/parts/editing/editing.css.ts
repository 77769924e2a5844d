import { style } from '@vanilla-extract/css'
import { mediaQueries, spacings } from '~/kit/styles/tokens'

/** What comes here keeps to the page itself, as if this weren't around it. */
export const place = style({ display: 'contents' })

/** A phone often has a second row of choices below it. */
export const tabs = style({
  marginBlockEnd: spacings.s12,
  '@media': { [mediaQueries.tabletLandscape]: { marginBlockEnd: spacings.s20 } },
})

export const loadingField = style({ display: 'grid', gap: spacings.s8 })

/** Lines of a form that are wider are hard to follow. */
export const form = style({ maxWidth: 760 })
