import { keyframes, style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { borderWidths, colors, durations, mediaQueries, radii, shadows, spacings } from '~/kit/styles/tokens'
import { layerLevel } from './dialog-host.css'

/** Beside the trigger. react-aria sets its place, and its height by the room there is. */
export const popover = style({
  zIndex: `${layerLevel} !important`,
  boxSizing: 'border-box',
  display: 'flex',
  flexDirection: 'column',
  minWidth: 232,
  maxWidth: `calc(100vw - ${spacings.s24})`,
  overflow: 'hidden',
  background: colors.neutral0,
  borderRadius: radii.lg,
  boxShadow: `0 0 0 ${borderWidths.default} ${colors.neutral200}, ${shadows.lg}`,
  // High-contrast colours take shadows away, and show this line.
  outline: `${borderWidths.default} solid transparent`,
  transition: `opacity ${durations.fast}, translate ${durations.fast}`,
  selectors: {
    '&[data-entering], &[data-exiting]': { opacity: 0 },
    '&[data-placement=bottom][data-entering]': { translate: `0 calc(-1 * ${spacings.s8})` },
    '&[data-placement=top][data-entering]': { translate: `0 ${spacings.s8}` },
  },
})

export const asWideAsTrigger = style({ width: 'var(--trigger-width)', minWidth: 0 })

export const asWideAsPhone = style({
  '@media': {
    [`not all and ${mediaQueries.tabletPortrait}`]: {
      width: `calc(100vw - ${spacings.s16})`,
      maxWidth: 'none',
    },
  },
})

/** A shade along the lower edge while more follows, for those whose scroll bars hide. */
const untilTheEnd = keyframes({
  '0%, 90%': { boxShadow: `inset 0 -24px 16px -16px ${colors.neutral300}` },
  '100%': { boxShadow: 'none' },
})

export const popoverContent = style({
  minHeight: 0,
  maxHeight: 440,
  overflowY: 'auto',
  overscrollBehavior: 'contain',
  padding: spacings.s8,
  animation: `${untilTheEnd} linear`,
  animationTimeline: 'scroll(self)',
  '@supports': {
    // The shade stays, and white at the end of the list scrolls over it.
    'not (animation-timeline: scroll())': {
      background: `
        linear-gradient(${colors.neutral0} 0 0) bottom / 100% 24px no-repeat local,
        linear-gradient(transparent, ${colors.neutral300}) bottom / 100% 16px no-repeat`,
    },
  },
})

export const sheetContent = style([
  popoverContent,
  {
    maxHeight: 'none',
    padding: `0 ${spacings.s8} ${spacings.s20}`,
    selectors: { '&:first-child': { paddingTop: spacings.s4 } },
  },
])

export const sheetTitle = style({
  ...typographyCss('heading5'),
  flex: 'none',
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s14,
  padding: `${spacings.s4} ${spacings.s24} ${spacings.s12}`,
})

export const broken = style({ padding: spacings.s16 })
