import { style } from '@vanilla-extract/css'
import { card } from '~/kit/styles/surfaces.css'
import { borderWidths, colors, radii, spacings } from '~/kit/styles/tokens'

export const box = style([
  card,
  {
    display: 'flex',
    alignItems: 'center',
    gap: spacings.s8,
    padding: spacings.s10,
    paddingInlineStart: spacings.s16,
  },
])

/** Sunk in like a field, though a tap opens the composer. */
export const prompt = style({
  flex: 1,
  minWidth: 0,
  minHeight: 48,
  paddingInline: spacings.s14,
  border: `${borderWidths.default} solid ${colors.neutral500}`,
  borderRadius: radii.md,
  background: colors.neutral0,
  boxShadow: `inset 0 3px 0 ${colors.neutral200}`,
  color: colors.neutral600,
  textAlign: 'start',
  cursor: 'text',
  selectors: { '&:hover': { borderColor: colors.neutral600 } },
})
