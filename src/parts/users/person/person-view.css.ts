import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { link } from '~/kit/styles/text.css'
import { mediaQueries, radii, spacings } from '~/kit/styles/tokens'

export const biography = style({ ...typographyCss('bodyLg'), marginBlockEnd: spacings.s8 })

/** As high as its row, for a thumb. */
export const contact = style([link, { display: 'block', width: 'fit-content', marginBlock: -12, paddingBlock: 12 }])

export const loading = style({ display: 'grid', gap: 'inherit' })
export const loadingHero = style({
  height: 370,
  borderRadius: radii.xl,
  '@media': { [mediaQueries.tabletPortrait]: { height: 502 }, [mediaQueries.tabletLandscape]: { height: 312 } },
})
export const loadingCard = style({ display: 'grid', gap: spacings.s14, minHeight: 272, alignContent: 'start' })
