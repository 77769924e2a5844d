import { keyframes, style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { colors, mediaQueries, radii, spacings } from '~/kit/styles/tokens'

const tablet = mediaQueries.tabletPortrait

export const print = style({
  gridTemplateRows: 'auto',
  alignContent: 'center',
  justifyItems: 'center',
  gap: spacings.s16,
  padding: spacings.s32,
  textAlign: 'center',
  overflow: 'hidden',
})

/** Where the printer lets the badge out. */
export const slit = style({
  width: 'min(78vw, 560px)',
  height: 28,
  '@media': { [`${tablet} and (orientation: landscape)`]: { width: 460 } },
  borderRadius: radii.full,
  background: 'rgb(1 21 63 / 0.38)',
  boxShadow: 'inset 0 4px 0 rgb(1 21 63 / 0.3)',
})

const comeOut = keyframes({ from: { translate: '0 -100%' } })

export const out = style({
  width: '88%',
  marginInline: 'auto',
  marginBlockStart: -26,
  paddingBlockEnd: spacings.s24,
  overflow: 'hidden',
})
export const paper = style({
  display: 'grid',
  justifyItems: 'center',
  gap: spacings.s8,
  padding: `${spacings.s40} ${spacings.s24} ${spacings.s32}`,
  borderRadius: `0 0 ${radii.lg} ${radii.lg}`,
  background: colors.neutral0,
  boxShadow: '0 8px 16px rgb(1 21 63 / 0.3)',
  color: colors.neutral900,
  '@media': {
    '(prefers-reduced-motion: no-preference)': { animation: `${comeOut} 1.6s ease-out` },
    [`${tablet} and (orientation: portrait)`]: { paddingBlock: `${spacings.s96} ${spacings.s64}` },
  },
})
export const name = style({ ...typographyCss('heading2'), fontSize: '1.75rem' })

/** Drawn, but out of sight. */
export const frame = style({
  position: 'fixed',
  insetBlockStart: 0,
  insetInlineStart: 0,
  width: 600,
  height: 900,
  border: 0,
  opacity: 0,
  pointerEvents: 'none',
  zIndex: -1,
})
