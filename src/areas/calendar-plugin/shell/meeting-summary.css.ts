import { style } from '@vanilla-extract/css'
import { textEllipsis, typographyCss } from '~/kit/styles/mixins'
import { deep } from '~/kit/styles/surfaces.css'
import { colors, radii, shadows, spacings } from '~/kit/styles/tokens'

export const meeting = style([
  deep,
  {
    display: 'grid',
    gap: spacings.s8,
    marginInline: spacings.s8,
    padding: spacings.s8,
    paddingBlockStart: spacings.s12,
    borderRadius: radii.xl,
    boxShadow: shadows.md,
  },
])

export const time = style([typographyCss('heading6'), { paddingInline: spacings.s8, textWrap: 'balance' }])

export const place = style({
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s12,
  minHeight: 56,
  padding: spacings.s8,
  borderRadius: radii.lg,
  background: 'color-mix(in oklab, white 14%, transparent)',
  color: colors.neutral0,
  textAlign: 'start',
  cursor: 'pointer',
})

export const words = style({ display: 'grid', flex: 1, minWidth: 0 })
export const name = style(textEllipsis())
export const state = style({ ...typographyCss('bodySm'), ...textEllipsis() })

export const notice = style({
  paddingInline: spacings.s8,
  selectors: { '&:not(:empty)': { paddingBlockStart: spacings.s8 } },
})
