import { style } from '@vanilla-extract/css'
import { borderWidths, colors, radii } from '~/kit/styles/tokens'

/** A shape to cut out of a colour, drawn like our icons. */
const shape = (path: string) =>
  `url("data:image/svg+xml,%3Csvg xmlns='http://www.w3.org/2000/svg' viewBox='0 0 24 24' fill='none' stroke='black' stroke-width='3.5' stroke-linecap='round' stroke-linejoin='round'%3E%3Cpath d='${path}'/%3E%3C/svg%3E") center / 16px no-repeat`

const inBox = (mask: string) =>
  ({ content: '', position: 'absolute', inset: 0, background: colors.neutral0, mask }) as const

/** 44 px to tap. The box itself lies inside a border that nobody sees, so that a row needs a single element for it. */
export const tick = style({
  position: 'relative',
  appearance: 'none',
  display: 'block',
  width: 44,
  height: 44,
  margin: 0,
  marginInline: -10,
  border: '10px solid transparent',
  borderRadius: `calc(${radii.sm} + 10px)`,
  background: `${colors.neutral0} padding-box`,
  boxShadow: `inset 0 0 0 ${borderWidths.fat} ${colors.neutral500}`,
  cursor: 'pointer',
  // High-contrast colours would fill the border in.
  forcedColorAdjust: 'none',
  selectors: {
    '&:checked, &:indeterminate': { background: `${colors.brand1} padding-box`, boxShadow: 'none' },
    '&:checked::before': inBox(shape('M20 6 9 17l-5-5')),
    '&:indeterminate::before': inBox(shape('M5 12h14')),
    '&:focus-visible': { outlineOffset: -8 },
    '&:disabled': {
      background: `${colors.neutral200} padding-box`,
      boxShadow: `inset 0 0 0 ${borderWidths.fat} ${colors.neutral400}`,
      cursor: 'not-allowed',
    },
    '&:disabled:checked': { background: `${colors.neutral500} padding-box`, boxShadow: 'none' },
  },
})

/** Sets the box off from the picture that it lies on. */
export const underTick = {
  content: '',
  position: 'absolute',
  insetBlockStart: 8,
  insetInlineStart: -2,
  width: 28,
  height: 28,
  borderRadius: radii.sm,
  background: colors.neutral0,
} as const
