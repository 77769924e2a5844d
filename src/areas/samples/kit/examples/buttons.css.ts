/*
 * Lays out the page of buttons. `table` has three columns because a row is made of three buttons
 * placed directly in the grid. `picture` is positioned so that an absolutely placed child is
 * measured from it and not from an ancestor further up.
 */
import { style } from '@vanilla-extract/css'
import { colors, radii, spacings } from '~/kit/styles/tokens'

/** Each category at rest, busy and disabled. */
export const table = style({
  display: 'grid',
  gridTemplateColumns: 'repeat(3, auto)',
  justifyContent: 'start',
  justifyItems: 'start',
  gap: spacings.s8,
})

export const icons = style({ display: 'flex', flexWrap: 'wrap', gap: spacings.s8 })

export const block = style({
  display: 'flex',
  alignItems: 'center',
  justifyContent: 'space-between',
  gap: spacings.s16,
  padding: `${spacings.s16} ${spacings.s20}`,
  borderRadius: radii.lg,
})

/** What buttons lie on. */
export const picture = style({
  position: 'relative',
  height: '6rem',
  borderRadius: radii.lg,
  background: colors.brand1,
})
