import { style } from '@vanilla-extract/css'
import { colors, durations, radii } from '~/kit/styles/tokens'

const dot = (y: string) => `radial-gradient(circle at 50% ${y}, currentColor 1.5px, transparent 2px)`

/** Three dots, drawn without elements of their own since every row has them. */
export const button = style({
  display: 'block',
  backgroundImage: [dot('calc(50% - 6px)'), dot('50%'), dot('calc(50% + 6px)')].join(', '),
  width: 44,
  height: 44,
  borderRadius: radii.full,
  color: colors.neutral700,
  cursor: 'pointer',
  transition: `background-color ${durations.fast}`,
  selectors: {
    '&:hover, &[aria-expanded=true]': { backgroundColor: colors.neutral200, color: colors.neutral900 },
  },
})
