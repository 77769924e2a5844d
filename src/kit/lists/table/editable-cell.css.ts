import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { borderWidths, colors, fontWeights, radii, spacings } from '~/kit/styles/tokens'

const place = {
  width: '100%',
  minHeight: 44,
  paddingInline: spacings.s10,
  borderRadius: radii.md,
  textAlign: 'start',
} as const

/** The text stands where it stood before it was touched. */
export const cell = style({ display: 'grid', gap: spacings.s4, marginInline: `calc(-1 * ${spacings.s10})` })

export const text = style({
  ...place,
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s8,
  cursor: 'text',
  selectors: { '&:hover': { boxShadow: `inset 0 0 0 ${borderWidths.default} ${colors.neutral400}` } },
})
export const placeholder = style({ color: colors.neutral600 })

export const input = style({
  ...place,
  border: `${borderWidths.default} solid ${colors.brand1}`,
  background: colors.neutral0,
  // A smaller text would make a phone zoom in.
  fontSize: 'max(16px, 1em)',
  outline: `${borderWidths.fatter} solid color-mix(in oklab, ${colors.brand1} 28%, ${colors.neutral0})`,
  selectors: {
    '&[aria-invalid=true]': { borderColor: colors.negative, background: colors.negativePale },
    '&:read-only': { color: colors.neutral600 },
  },
})
export const error = style({
  ...typographyCss('caption', { fontWeight: fontWeights.bold }),
  paddingInline: spacings.s10,
  color: colors.negative,
})
