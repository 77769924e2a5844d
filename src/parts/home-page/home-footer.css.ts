import { globalStyle, style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { colors, lineHeights, mediaQueries, radii, spacings } from '~/kit/styles/tokens'

const ground = `var(--ground, ${colors.brand2})`
const ink = `var(--text, ${colors.neutral0})`

/** Ends the page as its coloured band begins it. */
export const footer = style({
  vars: { '--focus': ink },
  paddingBlock: spacings.s32,
  paddingInline: spacings.s20,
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
globalStyle(`${content} a`, {
  // A finger needs all of the line.
  paddingBlock: spacings.s4,
  color: ink,
  textDecoration: 'underline',
  textUnderlineOffset: '3px',
})
globalStyle(`${content} img`, { maxWidth: '100%', height: 'auto' })
globalStyle(`${content} :is(h1, h2, h3, h4, h5, h6)`, { ...typographyCss('heading6'), marginBlockEnd: spacings.s4 })
globalStyle(`${content} :is(ul, ol)`, { listStyle: 'revert', paddingInlineStart: '1.25em' })
globalStyle(`${content} :is(p, ul, ol):not(:last-child)`, { marginBlockEnd: spacings.s12 })
