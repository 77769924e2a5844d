import { style } from '@vanilla-extract/css'
import { colors, fontWeights, spacings } from '~/kit/styles/tokens'

export const editor = style({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  alignContent: 'start',
  gap: spacings.s20,
})

export const count = style({
  // Stands behind the name also where a page runs from right to left and the name doesn't.
  display: 'inline-block',
  marginInlineStart: spacings.s8,
  color: colors.neutral700,
  fontWeight: fontWeights.regular,
})

/** What is in a tab, one below the other. */
export const panel = style({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  gap: spacings.s24,
  selectors: { '&[hidden]': { display: 'none' } },
})

export const failure = style({
  display: 'flex',
  flexWrap: 'wrap',
  alignItems: 'center',
  gap: spacings.s8,
  color: colors.neutral700,
})
