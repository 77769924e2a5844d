import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { borderWidths, colors, durations, fontSizes, fontWeights, radii, shadows, spacings } from '~/kit/styles/tokens'

/** Arrows and what they change lie on one white bar. */
export const dates = style({
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s2,
  minWidth: 0,
  padding: spacings.s4,
  borderRadius: radii.full,
  background: colors.neutral0,
  boxShadow: `0 0 0 ${borderWidths.default} ${colors.neutral300}, ${shadows.sm}`,
})
export const label = style({
  display: 'flex',
  alignItems: 'center',
  justifyContent: 'center',
  gap: spacings.s4,
  minWidth: 0,
  minHeight: 44,
  paddingInline: spacings.s8,
  borderRadius: radii.full,
  fontSize: fontSizes.bodySm,
  fontWeight: fontWeights.bold,
  fontVariantNumeric: 'tabular-nums',
  cursor: 'pointer',
  selectors: { '&[data-hovered]': { background: colors.neutral100 } },
})

/** In the middle of a phone. */
export const picker = style({ marginInline: 'auto' })

export const strip = style({
  display: 'grid',
  gridTemplateColumns: 'repeat(7, minmax(0, 1fr))',
  gap: spacings.s4,
  width: '100%',
})
export const day = style({
  display: 'grid',
  justifyItems: 'center',
  alignContent: 'center',
  minHeight: 56,
  borderRadius: radii.md,
  background: colors.neutral0,
  boxShadow: `inset 0 0 0 ${borderWidths.default} ${colors.neutral300}, inset 0 -3px 0 ${colors.neutral300}`,
  color: colors.neutral700,
  fontSize: fontSizes.overline,
  whiteSpace: 'nowrap',
  transition: `background-color ${durations.fast}`,
  selectors: {
    '&:hover': { background: colors.neutral100 },
    '&[aria-current]': { color: colors.brand1 },
    '&[aria-pressed=true]': { background: colors.brand1, boxShadow: 'none', color: colors.neutral0 },
  },
})
export const dayNumber = style({ ...typographyCss('heading6'), lineHeight: 1.2 })
