import { style } from '@vanilla-extract/css'
import { borderWidths, colors, durations, fontSizes, fontWeights, radii, spacings } from '~/kit/styles/tokens'

export const poll = style({ display: 'grid', gap: spacings.s12, minWidth: 0 })

export const options = style({ display: 'grid', gap: spacings.s8, padding: 0, margin: 0, listStyle: 'none' })

const edge = (width: string, color: string) => `inset 0 0 0 ${width} ${color}`

const option = style({
  position: 'relative',
  isolation: 'isolate',
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s8,
  width: '100%',
  minHeight: 48,
  padding: `${spacings.s8} ${spacings.s16}`,
  overflow: 'hidden',
  borderRadius: radii.md,
  background: colors.neutral100,
  fontWeight: fontWeights.bold,
  textAlign: 'start',
  '::after': {
    content: '',
    position: 'absolute',
    inset: 0,
    borderRadius: 'inherit',
    boxShadow: edge(borderWidths.default, colors.neutral300),
    pointerEvents: 'none',
  },
})

/** To press, with a lip. */
export const choice = style([
  option,
  {
    background: colors.neutral0,
    '::after': { boxShadow: `${edge(borderWidths.default, colors.neutral300)}, inset 0 -2px 0 ${colors.neutral300}` },
    selectors: {
      '&:hover': { background: colors.neutral100 },
      '&[aria-pressed=true]': { background: colors.brandPale, color: colors.brand1 },
      '&[aria-pressed=true]::after': { boxShadow: edge(borderWidths.fat, colors.brand1) },
    },
  },
])

/** `--share` of it is filled. */
export const result = style([
  option,
  {
    '::before': {
      content: '',
      position: 'absolute',
      zIndex: -1,
      insetBlock: 0,
      insetInlineStart: 0,
      width: 'var(--share)',
      background: colors.neutral200,
      transition: `width ${durations.slow}`,
    },
  },
])
export const most = style({ '::before': { background: colors.neutral300 } })
export const own = style({
  background: colors.neutral0,
  color: colors.brand1,
  '::before': { background: `color-mix(in oklab, ${colors.brand1} 12%, ${colors.neutral0})` },
  '::after': { boxShadow: edge(borderWidths.fat, colors.brand1) },
})

export const words = style({ flex: 1, minWidth: 0, overflowWrap: 'anywhere' })
export const share = style({ fontVariantNumeric: 'tabular-nums' })

export const foot = style({
  display: 'flex',
  flexWrap: 'wrap',
  alignItems: 'center',
  gap: spacings.s8,
  // As high as "Change vote", so that nothing moves when somebody votes.
  minHeight: 44,
  marginBlock: `calc(-1 * ${spacings.s8})`,
  color: colors.neutral700,
  fontSize: fontSizes.bodySm,
})
