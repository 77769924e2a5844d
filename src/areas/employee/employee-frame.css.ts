import { globalStyle, style } from '@vanilla-extract/css'
import { colorWithOpacity } from '~/kit/styles/color'
import { colors, durations, mediaQueries, shadows, spacings } from '~/kit/styles/tokens'

const onDesk = mediaQueries.tabletPortrait
const onPhone = `not all and ${onDesk}`
/** The menu stands there. */
const lowerEdge = `calc(${spacings.s96} + env(safe-area-inset-bottom))`

export const frame = style({
  vars: {
    '--bar-height': '80px',
    '--page-top': 'var(--bar-height)',
    '--page-height': 'calc(100dvh - var(--bar-height) - var(--toasts-height, 0px))',
  },
  '@media': {
    [onDesk]: { vars: { '--covered-top': 'var(--bar-height)' } },
    [onPhone]: {
      vars: {
        '--bar-height': '64px',
        '--page-height': `calc(100dvh - var(--bar-height) - ${lowerEdge} - var(--toasts-height, 0px))`,
        '--below': `calc(${spacings.s96} - ${spacings.s16})`,
      },
      paddingBottom: lowerEdge,
      selectors: { ':root[data-own-bar] &': { vars: { '--bar-height': '0px' } } },
    },
  },
})

/** A message that stays covers neither the page's end nor what the keyboard has reached. */
export const content = style({ outline: 'none', paddingBottom: 'var(--toasts-height, 0px)' })

/** On a phone a page may have a bar of its own. The menu stays. */
globalStyle(`:root[data-own-bar] ${frame} > header > :not(nav)`, { '@media': { [onPhone]: { display: 'none' } } })

/** Stays in sight while the page scrolls below it. There it needs a ground, which the page's own colour has at the top. */
globalStyle(`${frame} > header`, { '@media': { [onDesk]: { position: 'sticky', top: 0, zIndex: 20 } } })
globalStyle(`${frame} > header::before`, {
  '@media': {
    [onDesk]: {
      content: '',
      position: 'absolute',
      zIndex: -1,
      inset: 0,
      background: colorWithOpacity({ color: colors.neutral100, opacity: 0.88 }),
      backdropFilter: 'blur(16px)',
      boxShadow: shadows.sm,
      opacity: 0,
      transition: `opacity ${durations.fast}`,
    },
  },
})
globalStyle(`${frame}[data-scrolled] > header::before`, { '@media': { [onDesk]: { opacity: 1 } } })

// Whoever goes on with the keyboard sees what has the focus.
globalStyle(':root[data-employee-app]', {
  scrollPaddingBottom: `calc(var(--toasts-height, 0px) + var(--dock-height, 0px) + ${spacings.s24})`,
  '@media': { [onDesk]: { scrollPaddingTop: spacings.s96 } },
})
// What stands in the bar is in sight already: for it, the page would jump to its top.
globalStyle(`:root[data-employee-app]:has(${frame} > header :focus)`, { scrollPaddingTop: 0 })
