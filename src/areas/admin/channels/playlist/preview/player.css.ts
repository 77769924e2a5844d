import { keyframes, style, styleVariants } from '@vanilla-extract/css'
import { cutOff } from '~/kit/styles/text.css'
import { colors, durations, fontFamilies, fontSizes, fontWeights, radii, spacings } from '~/kit/styles/tokens'

export const player = style({
  overflow: 'hidden',
  display: 'grid',
  gridTemplateRows: 'auto auto',
  gridTemplateColumns: 'minmax(0, 1fr)',
  // The controls and what is below stay in sight, also on a low screen.
  width: 'min(100%, calc((100dvh - 506px) * 16 / 9))',
  minWidth: 'min(100%, 320px)',
  marginInline: 'auto',
  borderRadius: radii.xl,
  background: colors.neutral900,
  color: colors.neutral0,
})

export const full = style({
  gridTemplateRows: 'minmax(0, 1fr)',
  width: '100%',
  height: '100%',
  borderRadius: 0,
})

/** Nobody moves, so people want to see only what plays. */
export const resting = style({ cursor: 'none' })

export const stage = style({
  position: 'relative',
  overflow: 'hidden',
  aspectRatio: '16 / 9',
  selectors: { [`${full} &`]: { aspectRatio: 'auto', height: '100%' } },
})

export const slide = style({ position: 'absolute', inset: 0 })

const enterFrom = (properties: { opacity?: number; translate?: string }) => ({
  animation: `${keyframes({ from: properties })} ${durations.slower} ease-out`,
})
/** The names are those of the playout. A display isn't mirrored where people read from the right. */
export const transitions: Readonly<Record<string, string>> = styleVariants({
  fade: enterFrom({ opacity: 0 }),
  slideleft: enterFrom({ translate: '100% 0' }),
  slideright: enterFrom({ translate: '-100% 0' }),
  slideup: enterFrom({ translate: '0 100%' }),
  slidedown: enterFrom({ translate: '0 -100%' }),
})

export const media = style({
  position: 'absolute',
  inset: 0,
  width: '100%',
  height: '100%',
  objectFit: 'cover',
  overflow: 'hidden',
})
export const page = style({ position: 'absolute', border: 0, background: colors.neutral0 })

export const words = style({
  display: 'grid',
  alignContent: 'center',
  gap: spacings.s8,
  height: '100%',
  padding: spacings.s24,
  textAlign: 'center',
  overflowWrap: 'anywhere',
})
export const largeWords = style({
  fontFamily: fontFamilies.headlines,
  fontWeight: fontWeights.semibold,
  fontSize: fontSizes.heading3,
})

export const progress = style({
  position: 'absolute',
  insetInline: 0,
  insetBlockEnd: 0,
  height: 4,
  scale: '0 1',
  transformOrigin: 'left',
  background: colors.neutral0,
  selectors: { '[dir=rtl] &': { transformOrigin: 'right' } },
})

export const controls = style({
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s4,
  padding: spacings.s8,
  selectors: {
    [`${full} &`]: {
      position: 'absolute',
      insetInline: 0,
      insetBlockEnd: 0,
      padding: spacings.s16,
      paddingBlockEnd: `max(${spacings.s16}, env(safe-area-inset-bottom))`,
      background: `color-mix(in srgb, ${colors.neutral900} 80%, transparent)`,
      transition: `opacity ${durations.normal}`,
    },
    [`${resting} &:not(:has(:focus-visible))`]: { opacity: 0 },
  },
})

export const title = style({ flex: 1, minWidth: 0, display: 'grid', paddingInline: spacings.s8 })
export const name = style([cutOff, { fontWeight: fontWeights.bold }])
export const count = style({ fontSize: fontSizes.bodySm, color: colors.neutral400 })
