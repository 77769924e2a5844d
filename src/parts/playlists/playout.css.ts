/*
 * Styles that the playout fields, their summaries and the schedule editor share, some of them only
 * local names for ready-made stacks and rows.
 */
import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { wideStack, widerStack, wrappingRow } from '~/kit/styles/arranging.css'
import { colors, fontWeights, spacings } from '~/kit/styles/tokens'

export const panels = wideStack
export const fields = widerStack
export const actions = wrappingRow

/** As many fields beside each other as there is room for. */
export const pair = style({
  display: 'grid',
  gridTemplateColumns: 'repeat(auto-fit, minmax(min(100%, 208px), 1fr))',
  gap: spacings.s16,
  alignItems: 'start',
})

/**
 * Entries wrap with little space between rows and more between neighbours, which keeps them apart
 * without separators.
 */
export const lines = style({
  display: 'flex',
  flexWrap: 'wrap',
  gap: `${spacings.s2} ${spacings.s16}`,
  ...typographyCss('bodySm'),
  color: colors.neutral700,
})
/**
 * Sits on a span inside lines, so its colour takes the place of the paler one from there.
 */
export const own = style({ fontWeight: fontWeights.bold, color: colors.neutral900 })
export const note = style({ ...typographyCss('bodySm'), color: colors.neutral600 })
