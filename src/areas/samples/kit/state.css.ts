/*
 * Lays out labelled samples: a wrapping row of small grids, each with a caption style for its
 * name.
 */
import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { colors, spacings } from '~/kit/styles/tokens'

export const states = style({
  display: 'flex',
  flexWrap: 'wrap',
  alignItems: 'flex-start',
  gap: `${spacings.s20} ${spacings.s24}`,
  minWidth: 0,
})

export const state = style({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  gap: spacings.s8,
  alignContent: 'start',
  justifyItems: 'start',
  minWidth: 0,
  maxWidth: '100%',
})

/**
 * Builds on state, so it must come after it; its own width and stretching override the narrower
 * defaults.
 */
export const wideState = style([state, { width: '100%', justifyItems: 'stretch' }])

export const name = style({ ...typographyCss('caption'), color: colors.neutral700 })
