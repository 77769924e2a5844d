import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { borderWidths, colors, durations, radii, spacings } from '~/kit/styles/tokens'

export const area = style({
  display: 'flex',
  flexWrap: 'wrap',
  alignItems: 'center',
  gap: `${spacings.s8} ${spacings.s16}`,
  minWidth: 0,
  padding: spacings.s8,
  border: `${borderWidths.fat} dashed ${colors.neutral400}`,
  borderRadius: radii.lg,
  background: colors.neutral100,
  color: colors.neutral700,
  ...typographyCss('bodySm'),
  transition: `border-color ${durations.faster}, background ${durations.faster}`,
  selectors: {
    '&[data-invalid]': { borderColor: colors.negative, background: colors.negativePale },
    // It takes files that are pasted, too.
    '&[data-focus-visible]': { outline: `${borderWidths.fatter} solid ${colors.brand1}` },
    '&[data-drop-target]': { borderColor: colors.brand1, background: colors.brandPale },
  },
})
