import { style } from '@vanilla-extract/css'
import { stack } from '~/kit/styles/arranging.css'
import { borderWidths, colors, mediaQueries, radii, shadows, spacings } from '~/kit/styles/tokens'

export const columns = style({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  gap: spacings.s24,
  alignItems: 'start',
  '@media': { [mediaQueries.tabletPortrait]: { gridTemplateColumns: 'minmax(0, 4fr) minmax(0, 5fr)' } },
})

/** On a phone it shows at once what comes out of the printer. */
export const preview = style([
  stack,
  { margin: 0, order: -1, '@media': { [mediaQueries.tabletPortrait]: { order: 0 } } },
])
export const caption = style({ color: colors.neutral600 })
/** As paper lies on the table. */
export const paper = style({
  padding: '5%',
  borderRadius: radii.sm,
  background: 'white',
  boxShadow: `0 0 0 ${borderWidths.default} ${colors.neutral300}, ${shadows.sm}`,
})

export const textRow = style({ display: 'flex', alignItems: 'end', gap: spacings.s8 })
export const progress = style({ flex: 1, color: colors.neutral600 })
