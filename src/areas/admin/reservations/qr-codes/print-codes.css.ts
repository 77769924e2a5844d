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
/** On a phone it stands above the buttons, and takes no room while there is nothing to say. */
export const progress = style({
  color: colors.neutral600,
  selectors: {
    '&&': { flex: '1 0 100%', '@media': { [mediaQueries.tabletPortrait]: { flex: 1 } } },
    '&:empty': { marginBlockEnd: `calc(-1 * ${spacings.s8})` },
  },
})
