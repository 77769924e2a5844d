/*
 * Styles for the dashboard's single column, whose minimum of zero lets wide content shrink, and
 * for its filter panel.
 */
import { style } from '@vanilla-extract/css'
import { mediaQueries, spacings } from '~/kit/styles/tokens'

export const dashboard = style({ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: spacings.s16 })

export const filterPanel = style({
  display: 'grid',
  gap: spacings.s16,
  padding: spacings.s12,
  '@media': { [mediaQueries.tabletPortrait]: { width: 320 } },
})
