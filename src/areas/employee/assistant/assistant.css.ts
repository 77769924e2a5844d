import { keyframes, style } from '@vanilla-extract/css'
import { stack } from '~/kit/styles/arranging.css'
import { typographyCss } from '~/kit/styles/mixins'
import { tinted } from '~/kit/styles/surfaces.css'
import { borderWidths, colors, radii, spacings } from '~/kit/styles/tokens'

export const welcome = style({ maxWidth: '46ch', color: colors.neutral700, textWrap: 'pretty' })
export const messages = style([stack, { gap: spacings.s16 }])
export const end = style({ scrollMarginBlockEnd: spacings.s16 })

const line = style({ display: 'flex', alignItems: 'start', gap: spacings.s8, minWidth: 0 })
export const message = line
export const ownMessage = style([line, { justifyContent: 'end' }])

export const words = style([stack, { flex: 1, gap: spacings.s8 }])
export const ownWords = style([stack, { justifyItems: 'end', gap: spacings.s4, maxWidth: '80%' }])

const anyBubble = style({
  width: 'fit-content',
  maxWidth: '100%',
  padding: `${spacings.s10} ${spacings.s14}`,
  borderRadius: radii.lg,
  overflowWrap: 'anywhere',
  whiteSpace: 'pre-wrap',
})
export const bubble = style([anyBubble, { background: colors.neutral200, borderStartStartRadius: radii.sm }])
export const ownBubble = style([
  anyBubble,
  {
    background: colors.brandPale,
    borderStartEndRadius: radii.sm,
    selectors: { '&[aria-busy=true]': { opacity: 0.6 } },
  },
])
export const time = style({ ...typographyCss('caption'), color: colors.neutral600 })
export const trouble = style({
  display: 'flex',
  flexWrap: 'wrap',
  alignItems: 'center',
  columnGap: spacings.s8,
  color: colors.negative,
})

export const sign = style({
  flex: 'none',
  display: 'grid',
  placeItems: 'center',
  width: 40,
  height: 40,
  borderRadius: radii.full,
  background: `color-mix(in oklab, ${colors.aiPurple} 10%, ${colors.neutral0})`,
  color: colors.aiPurple,
})

const breathe = keyframes({ '0%, 60%, 100%': { opacity: 0.3 }, '30%': { opacity: 1 } })
export const thinking = style({ display: 'flex', alignItems: 'center', gap: spacings.s4, minHeight: 44 })
export const dot = style({
  width: 8,
  height: 8,
  borderRadius: radii.full,
  background: colors.neutral700,
  animation: `${breathe} 1.2s infinite`,
  selectors: { '&:nth-of-type(2)': { animationDelay: '0.15s' }, '&:nth-of-type(3)': { animationDelay: '0.3s' } },
  '@media': { '(prefers-reduced-motion: reduce)': { animation: 'none' } },
})

export const sources = style([
  stack,
  {
    justifyItems: 'start',
    padding: spacings.s8,
    borderRadius: radii.lg,
    boxShadow: `inset 0 0 0 ${borderWidths.default} ${colors.neutral300}`,
  },
])
export const sourceList = style({ width: '100%' })
export const sourcesTitle = style({ ...typographyCss('heading7'), paddingInline: spacings.s8 })

export const choice = style({
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s8,
  paddingInlineEnd: spacings.s8,
  borderRadius: radii.lg,
  boxShadow: `inset 0 0 0 ${borderWidths.default} ${colors.neutral300}`,
})
export const failedChoice = style({ boxShadow: `inset 0 0 0 ${borderWidths.fat} ${colors.negative}` })
export const choiceWords = style({ flex: 1 })

export const field = style({ display: 'flex', alignItems: 'center', gap: spacings.s8, width: '100%' })

export const banner = style([
  tinted,
  stack,
  {
    position: 'relative',
    alignContent: 'end',
    gap: spacings.s12,
    padding: spacings.s20,
    overflow: 'hidden',
    borderRadius: radii.xl,
    background: 'var(--wash)',
    color: 'var(--ink)',
  },
])
export const largeBanner = style({ padding: spacings.s32 })
export const bannerPicture = style({
  position: 'absolute',
  inset: 0,
  width: '100%',
  height: '100%',
  objectFit: 'cover',
})
export const bannerTitle = style({ ...typographyCss('heading3'), position: 'relative' })
export const bannerActions = style({ position: 'relative', display: 'flex', flexWrap: 'wrap', gap: spacings.s8 })
