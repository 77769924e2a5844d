import { style } from '@vanilla-extract/css'
import { borderWidths, colors, mediaQueries, radii, shadows, spacings } from '~/kit/styles/tokens'

/** Shows through a colour with alpha. */
export const chequers = `repeating-conic-gradient(${colors.neutral300} 0 25%, ${colors.neutral0} 0 50%) 0 0 / 16px 16px`

/** A button inside the field; 44 px to tap. */
export const sample = style({
  position: 'relative',
  flex: 'none',
  width: 28,
  height: 28,
  marginBlock: '-3px',
  borderRadius: radii.full,
  background: `linear-gradient(var(--tint), var(--tint)), ${chequers}`,
  boxShadow: `inset 0 0 0 ${borderWidths.default} color-mix(in srgb, ${colors.brand3} 18%, transparent)`,
  selectors: { '&::after': { content: '', position: 'absolute', inset: '-8px' } },
})

export const code = style({ textAlign: 'match-parent' })

export const panel = style({
  display: 'grid',
  gap: spacings.s16,
  padding: `${spacings.s8} ${spacings.s16}`,
  width: '100%',
  minWidth: 248,
  '@media': { [mediaQueries.tabletPortrait]: { paddingInline: spacings.s8 } },
})
export const area = style({ width: '100%', height: 168, borderRadius: radii.md })
export const track = style({ width: '100%', height: 28, borderRadius: radii.full })
export const thumb = style({
  width: 28,
  height: 28,
  borderRadius: radii.full,
  border: `${borderWidths.fatter} solid ${colors.neutral0}`,
  boxShadow: shadows.md,
  selectors: {
    '&[data-focus-visible]': { outline: `${borderWidths.fatter} solid ${colors.brand1}` },
    [`${track} &`]: { top: '50%' },
    // 44 px to grab.
    '&::after': { content: '', position: 'absolute', inset: '-11px' },
  },
})
