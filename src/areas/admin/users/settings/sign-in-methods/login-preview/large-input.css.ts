/*
 * Lays out a large field whose label sits inside its frame. The frame wraps, and the label asks
 * for a whole row and can't shrink, so what follows it starts on the next row.
 */
import { style } from '@vanilla-extract/css'
import { bareInput, box } from '~/kit/fields/field.css'
import { typographyCss } from '~/kit/styles/mixins'
import { colors, fontWeights, spacings } from '~/kit/styles/tokens'

export const frame = style([box, { flexWrap: 'wrap', rowGap: 0, cursor: 'text' }])

export const label = style({
  ...typographyCss('bodySm', { fontWeight: fontWeights.bold }),
  flex: '1 0 100%',
  color: colors.neutral700,
})

export const input = style([bareInput, typographyCss('bodyLg'), { width: 0, marginBlock: `calc(-1 * ${spacings.s8})` }])

export const below = style({ marginBlockStart: spacings.s8 })
