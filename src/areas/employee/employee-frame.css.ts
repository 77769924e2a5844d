import { globalStyle, style } from '@vanilla-extract/css'
import { bar as backBar } from '~/kit/layout/employee-page.css'
import { mediaQueries, spacings } from '~/kit/styles/tokens'

const onPhone = `not all and ${mediaQueries.tabletPortrait}`
/** The menu stands there. */
const lowerEdge = `calc(${spacings.s96} + env(safe-area-inset-bottom))`

export const frame = style({
  vars: {
    '--bar-height': '80px',
    '--page-top': 'var(--bar-height)',
    '--page-height': 'calc(100dvh - var(--bar-height))',
  },
  '@media': {
    [onPhone]: {
      vars: { '--bar-height': '64px', '--page-height': `calc(100dvh - var(--bar-height) - ${lowerEdge})` },
      paddingBottom: lowerEdge,
      selectors: { [`&:has(${backBar})`]: { vars: { '--bar-height': '0px' } } },
    },
  },
})

/** On a phone a page may have a bar of its own. The menu stays. */
globalStyle(`${frame}:has(${backBar}) > header > :not(nav)`, { '@media': { [onPhone]: { display: 'none' } } })
