import { globalStyle, style } from '@vanilla-extract/css'
import { colors, lineHeights, mediaQueries, radii, spacings } from '~/kit/styles/tokens'

const ground = `var(--ground, ${colors.brand2})`
const ink = `var(--text, ${colors.neutral0})`

/** On a phone the menu lies over the end of the page. */
const covered = 'var(--page-bottom, 0px)'

/** Ends the page as its coloured band begins it. */
export const footer = style({
  vars: { '--focus': ink },
  marginBlockEnd: `calc(-1 * ${covered})`,
  padding: `${spacings.s32} ${spacings.s20} calc(${spacings.s32} + ${covered})`,
  borderRadius: `${radii.xl} ${radii.xl} 0 0`,
  background: ground,
  color: ink,
  '@media': { [mediaQueries.tabletLandscape]: { paddingBlock: spacings.s48, paddingInline: spacings.s40 } },
})

export const columns = style({
  display: 'grid',
  gridTemplateColumns: 'repeat(auto-fit, minmax(min(100%, 220px), 1fr))',
  gap: `${spacings.s24} ${spacings.s40}`,
  maxWidth: 1360,
  marginInline: 'auto',
})

/** Whatever stands in it stays in its place. */
export const content = style({
  contain: 'layout',
  minWidth: 0,
  overflowWrap: 'anywhere',
  lineHeight: lineHeights.wide,
})
globalStyle(`${content} a`, { color: ink, textDecoration: 'underline', textUnderlineOffset: '3px' })
globalStyle(`${content} img`, { maxWidth: '100%', height: 'auto' })
globalStyle(`${content} :is(p, ul, ol):not(:last-child)`, { marginBlockEnd: spacings.s12 })
