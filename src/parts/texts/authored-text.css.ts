import { globalStyle, style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { colors, lineHeights, spacings } from '~/kit/styles/tokens'

/** Room for the ring around a link, since whatever reaches out is cut off. */
const ring = spacings.s8

/** Whatever stands in it stays in its place, even if it says "position: fixed". Wide tables scroll. */
export const text = style({
  contain: 'content',
  overflowX: 'auto',
  overflowY: 'hidden',
  minWidth: 0,
  margin: `calc(-1 * ${ring})`,
  padding: ring,
  overflowWrap: 'anywhere',
  lineHeight: lineHeights.wide,
})
globalStyle(`${text} a`, {
  // A finger needs all of the line.
  paddingBlock: spacings.s4,
  color: `var(--link, ${colors.brand1})`,
  textDecoration: 'underline',
  textUnderlineOffset: '3px',
})
globalStyle(`${text} img`, { maxWidth: '100%', height: 'auto' })
globalStyle(`${text} :is(h1, h2, h3, h4, h5, h6)`, { ...typographyCss('heading6'), marginBlockEnd: spacings.s4 })
globalStyle(`${text} :is(ul, ol)`, { listStyle: 'revert', paddingInlineStart: '1.25em' })
globalStyle(`${text} :is(p, ul, ol):not(:last-child)`, { marginBlockEnd: spacings.s12 })
