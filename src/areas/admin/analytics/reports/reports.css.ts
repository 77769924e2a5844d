import { style } from '@vanilla-extract/css'
import { cutOff, cutOffAfterTwo } from '~/kit/styles/text.css'
import { colors, fontSizes, fontWeights, mediaQueries, spacings } from '~/kit/styles/tokens'

export const nameCell = style({ display: 'grid', minWidth: 0 })
export const name = style([cutOffAfterTwo, { fontWeight: fontWeights.bold }])
export const belowName = style([
  cutOff,
  { fontSize: fontSizes.bodySm, fontWeight: fontWeights.regular, color: colors.neutral700 },
])

export const column = style({ minHeight: '2.75rem' })

/** A form, and beside it what people see of it before they choose it. A phone shows that first. */
export const besideForm = style({
  display: 'grid',
  gap: spacings.s24,
  '@media': { [mediaQueries.tabletLandscape]: { gridTemplateColumns: 'minmax(0, 1fr) 384px', gap: spacings.s40 } },
})
export const firstOnPhone = style({
  order: -1,
  '@media': { [mediaQueries.tabletLandscape]: { order: 0 } },
})
