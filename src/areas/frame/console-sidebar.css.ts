import { keyframes, style } from '@vanilla-extract/css'
import { colors, spacings } from '~/kit/styles/tokens'

/** `--navigation-ground` and `--navigation-ink` are the account's own, when it has chosen any. */
export const sidebar = style({
  vars: { '--ink': 'var(--navigation-ink)', '--focus': `var(--navigation-ink, ${colors.brand1})` },
  display: 'flex',
  flexDirection: 'column',
  flex: 1,
  minHeight: 0,
  color: 'var(--ink, inherit)',
})

export const search = style({ minHeight: 56 })

/** While more follows, the lower edge fades: there is no scroll bar to tell. Browsers that can’t do that show one. */
const untilTheEnd = keyframes({
  '0%, 95%': { maskImage: 'linear-gradient(#000 calc(100% - 48px), transparent)' },
  '100%': { maskImage: 'none' },
})

/** Takes the room that is left, with the footer at its lower end. */
export const entries = style({
  display: 'flex',
  flexDirection: 'column',
  justifyContent: 'space-between',
  gap: spacings.s16,
  flex: 1,
  minHeight: 0,
  // What is brought into sight stands above that edge.
  scrollPaddingBlockEnd: 48,
  overflowY: 'auto',
  overscrollBehavior: 'contain',
  scrollbarWidth: 'none',
  animation: `${untilTheEnd} linear`,
  animationTimeline: 'scroll(self)',
  '@supports': { 'not (animation-timeline: scroll())': { scrollbarWidth: 'thin' } },
  // Room for the shadow of the current entry.
  marginInline: `calc(-1 * ${spacings.s8})`,
  padding: spacings.s8,
})
