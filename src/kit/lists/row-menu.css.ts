import { style } from '@vanilla-extract/css'
import { colors, durations, radii } from '~/kit/styles/tokens'

export const button = style({
  display: 'grid',
  placeItems: 'center',
  flex: 'none',
  width: 44,
  height: 44,
  borderRadius: radii.full,
  color: colors.neutral700,
  cursor: 'pointer',
  transition: `background-color ${durations.fast}`,
  selectors: {
    '&:hover, &[aria-expanded=true]': { background: colors.neutral200, color: colors.neutral900 },
  },
})
