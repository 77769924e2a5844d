import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { cutOff } from '~/kit/styles/text.css'
import { colors, fontWeights, radii, spacings } from '~/kit/styles/tokens'

export const steps = style({
  ...typographyCss('bodySm'),
  display: 'flex',
  flexWrap: 'wrap',
  alignItems: 'center',
  columnGap: spacings.s4,
  minHeight: 44,
  // The words stand on the edge of what is around them, not the room to tap.
  marginInline: `calc(-1 * ${spacings.s4})`,
})

export const step = style({ display: 'flex', alignItems: 'center', gap: spacings.s4, minWidth: 0, maxWidth: '100%' })
export const mark = style({ color: colors.neutral600 })

export const name = style([cutOff, { display: 'block', maxWidth: 280 }])
export const plain = style({ color: colors.neutral700, paddingInline: spacings.s4 })

export const link = style({
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s4,
  minWidth: 0,
  minHeight: 44,
  paddingInline: spacings.s4,
  borderRadius: radii.sm,
  color: colors.neutral800,
  fontWeight: fontWeights.bold,
  cursor: 'pointer',
  selectors: { '&:hover': { textDecoration: 'underline', textUnderlineOffset: '3px' } },
})
