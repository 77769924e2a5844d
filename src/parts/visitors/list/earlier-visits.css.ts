import { style } from '@vanilla-extract/css'
import { colors, durations, fontWeights, radii, spacings } from '~/kit/styles/tokens'

/** Begins and ends where the headings below it do. */
export const opener = style({
  display: 'flex',
  alignItems: 'center',
  justifyContent: 'space-between',
  gap: spacings.s8,
  width: '100%',
  minHeight: 44,
  marginBlockStart: `calc(-1 * ${spacings.s8})`,
  paddingInline: spacings.s12,
  borderRadius: radii.sm,
  color: colors.neutral700,
  fontWeight: fontWeights.bold,
  textAlign: 'start',
  cursor: 'pointer',
  selectors: { '&[data-hovered]': { background: colors.neutral100 } },
})
export const mark = style({
  flex: 'none',
  transition: `rotate ${durations.fast}`,
  selectors: { '[aria-expanded=true] > &': { rotate: '180deg' } },
})
export const visits = style({ marginBlockEnd: spacings.s20 })
