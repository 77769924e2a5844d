/*
 * Lays out a small chart of the week, with a grid of day names and lines that hold bars, and the
 * bordered blocks in which its hours are edited.
 */
import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { wideStack } from '~/kit/styles/arranging.css'
import { borderWidths, colors, radii, spacings } from '~/kit/styles/tokens'

export const hours = wideStack

/** The week at a glance: a line for each day, from midnight to midnight. */
export const week = style({
  display: 'grid',
  gridTemplateColumns: 'auto minmax(0, 1fr)',
  alignItems: 'center',
  gap: `${spacings.s4} ${spacings.s12}`,
  ...typographyCss('caption'),
  color: colors.neutral700,
})
/**
 * The box that the bars inside are placed in and measured against; what passes its rounded ends is
 * cut off.
 */
export const day = style({
  position: 'relative',
  height: 20,
  overflow: 'hidden',
  borderRadius: radii.sm,
  background: colors.neutral200,
})
export const time = style({ position: 'absolute', insetBlock: 0, borderRadius: radii.sm, background: colors.brand1 })
/**
 * No name stands before it, so it has to be put into the second column to lie under the lines.
 */
export const scale = style({
  gridColumn: 2,
  display: 'flex',
  justifyContent: 'space-between',
  fontVariantNumeric: 'tabular-nums',
})

export const block = style([
  wideStack,
  {
    position: 'relative',
    // So that all days fit side by side on a phone.
    padding: `${spacings.s16} ${spacings.s8}`,
    borderRadius: radii.lg,
    boxShadow: `inset 0 0 0 ${borderWidths.default} ${colors.neutral300}`,
  },
])
export const remove = style({ position: 'absolute', insetInlineEnd: spacings.s4, top: spacings.s4 })
/**
 * Two fields share a row where each gets 144px, and stand one below the other where not.
 */
export const pair = style({
  display: 'grid',
  gridTemplateColumns: 'repeat(auto-fit, minmax(min(100%, 144px), 1fr))',
  gap: spacings.s16,
})
export const prompt = style({ ...typographyCss('bodySm'), color: colors.neutral700 })
