/*
 * Lays out the panel in which events are narrowed and the row of chips for the filters that are
 * set.
 */
import { style } from '@vanilla-extract/css'
import { colors, mediaQueries, spacings } from '~/kit/styles/tokens'

/**
 * The zero minimum lets the one column shrink below the width of its content on narrow screens.
 */
export const form = style({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  gap: spacings.s16,
  padding: `${spacings.s8} ${spacings.s16} 0`,
  '@media': { [mediaQueries.tabletPortrait]: { width: 400, paddingBlockStart: spacings.s16 } },
})

/** Stays in sight, however long the form is. */
export const footer = style({
  position: 'sticky',
  bottom: 0,
  display: 'grid',
  gridTemplateColumns: '1fr 1fr',
  gap: spacings.s8,
  paddingBlock: spacings.s12,
  background: colors.neutral0,
})

export const chips = style({ marginBlock: `${spacings.s12} ${spacings.s4}` })
