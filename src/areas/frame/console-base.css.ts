import { style } from '@vanilla-extract/css'
import { colors, mediaQueries, radii, spacings } from '~/kit/styles/tokens'

const onPhone = `not all and ${mediaQueries.tabletLandscape}`
const navbarHeight = '64px'

/** In large text, its longest names need more. */
const sidebarWidth = 'clamp(248px, 15.5rem, 300px)'

export const withSidebar = style({
  vars: { '--page-start': sidebarWidth },
  display: 'grid',
  gridTemplateColumns: `${sidebarWidth} minmax(0, 1fr)`,
})

/** A sheet of its own, which shows only in the account's colour. */
export const sidebar = style({
  position: 'sticky',
  top: spacings.s12,
  // The colour of a page reaches below it.
  zIndex: 1,
  display: 'flex',
  height: `calc(100dvh - 2 * ${spacings.s12})`,
  margin: spacings.s12,
  marginInlineEnd: 0,
  overflow: 'hidden',
  borderRadius: radii.xl,
  padding: spacings.s8,
  background: 'var(--navigation-ground, transparent)',
})

export const company = style({
  display: 'flex',
  alignItems: 'center',
  flex: 'none',
  minHeight: 44,
  marginBlockEnd: spacings.s8,
  paddingInline: spacings.s12,
})

/** Whoever skips the menu is somewhere in it, and on nothing yet. */
export const besideMenu = style({ outline: 'none' })

/** On a phone many pages have a bar of their own, with the way back or to the menu. */
const hasOwnBar = ':root[data-own-bar]'

export const withNavbar = style({
  vars: { '--page-height': `calc(100dvh - ${navbarHeight})`, '--page-top': navbarHeight },
  '@media': {
    [onPhone]: { selectors: { [`${hasOwnBar} &`]: { vars: { '--page-height': '100dvh', '--page-top': '0px' } } } },
  },
})

export const navbar = style({
  position: 'relative',
  zIndex: 1,
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s8,
  height: navbarHeight,
  paddingInline: spacings.s12,
  '@media': { [onPhone]: { selectors: { [`${hasOwnBar} ${withNavbar} > &`]: { display: 'none' } } } },
})
export const person = style({ marginInlineStart: 'auto' })

export const veil = style({
  position: 'fixed',
  inset: 0,
  zIndex: 10,
  display: 'grid',
  placeItems: 'center',
  background: `color-mix(in srgb, ${colors.neutral100} 70%, transparent)`,
  color: colors.brand1,
})
