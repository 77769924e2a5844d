import { globalStyle, style, styleVariants } from '@vanilla-extract/css'
import { buttonResetCss, typographyCss } from '~/kit/styles/mixins'
import { well } from '~/kit/styles/surfaces.css'
import {
  borderWidths,
  colors,
  durations,
  fontFamilies,
  fontSizes,
  fontWeights,
  lineHeights,
  mediaQueries,
  radii,
  spacings,
} from '~/kit/styles/tokens'

/** How wide the text is. Pictures may reach over it on both sides. */
const measure = 'min(100%, var(--measure, 100%))'
const beside = `calc((100% - ${measure}) / 2)`

export const viewer = style({
  display: 'flow-root',
  minWidth: 0,
  overflowWrap: 'anywhere',
  lineHeight: lineHeights.wide,
})
export const article = style({ vars: { '--measure': '42rem' }, ...typographyCss('bodyLg') })

const inColumn = style({
  width: measure,
  marginInline: 'auto',
  // Names keep to the side of the page; a text is read from its own.
  textAlign: 'start',
  // Short remarks, where every line is a paragraph, set less.
  selectors: { [`${viewer} > &:not(:last-child)`]: { marginBlockEnd: `var(--paragraph-gap, ${spacings.s16})` } },
})

export const paragraph = style([
  inColumn,
  { whiteSpace: 'pre-wrap', selectors: { '&:empty::before': { content: '"\\200b"' } } },
])

/** Larger than what follows, and nearer to it than to what comes before. */
const heading1 = style([
  inColumn,
  { whiteSpace: 'pre-wrap', selectors: { [`${viewer} > &:not(:first-child)`]: { marginBlockStart: spacings.s32 } } },
])
export const heading = styleVariants({
  0: [heading1, typographyCss('heading3')],
  1: [heading1, typographyCss('heading4')],
  2: [heading1, typographyCss('heading5')],
})

const list = style([inColumn, { display: 'flow-root', paddingInlineStart: '1.5em' }])
export const bulleted = style([list, { listStyle: 'disc' }])
export const numbered = style([list, { listStyle: 'decimal' }])
globalStyle(`${list} li`, { marginBlockStart: spacings.s4, whiteSpace: 'pre-wrap' })
globalStyle(`${list} ${list}`, { width: 'auto' })
globalStyle(`${bulleted} ${bulleted}`, { listStyle: 'circle' })

export const quote = style([
  inColumn,
  {
    display: 'flow-root',
    paddingInlineStart: spacings.s20,
    borderInlineStart: `${borderWidths.fattest} solid ${colors.neutral300}`,
    color: colors.neutral700,
    fontSize: '1.1em',
    whiteSpace: 'pre-wrap',
  },
])

const monospaced = 'ui-monospace, Menlo, Consolas, monospace'
export const code = style([
  inColumn,
  {
    padding: spacings.s16,
    borderRadius: radii.md,
    background: colors.neutral200,
    fontFamily: monospaced,
    fontSize: '0.9em',
    whiteSpace: 'pre-wrap',
  },
])
globalStyle(`${viewer} :not(pre) > code`, {
  padding: `0 ${spacings.s4}`,
  borderRadius: radii.sm,
  background: colors.neutral200,
  fontFamily: monospaced,
  fontSize: '0.9em',
})

/** A finger needs all of the line. */
export const link = style({
  paddingBlock: spacings.s4,
  color: `var(--link, ${colors.brand1})`,
  textDecoration: 'underline',
  textUnderlineOffset: '3px',
})
export const mention = style({
  color: colors.neutral900,
  fontWeight: fontWeights.bold,
  // Among words that run the other way, its "@" stays in front of it.
  unicodeBidi: 'plaintext',
})

/* Pictures, films and tables */

const framed = style({
  clear: 'both',
  marginInline: 'auto',
  marginBlock: spacings.s24,
  selectors: { '&:first-child': { marginBlockStart: 0 }, '&:last-child': { marginBlockEnd: 0 } },
})
const wide = `min(100%, calc(${measure} + 12rem))`
const asideOfText = {
  width: `calc(${measure} / 2)`,
  marginBlockStart: spacings.s4,
}
export const frame = styleVariants({
  center: [framed, { width: measure }],
  wide: [framed, { width: wide }],
  full: [framed, { width: '100%' }],
  left: [
    framed,
    {
      width: wide,
      '@media': {
        [mediaQueries.tabletPortrait]: {
          ...asideOfText,
          float: 'left',
          marginLeft: beside,
          marginRight: spacings.s24,
        },
      },
    },
  ],
  right: [
    framed,
    {
      width: wide,
      '@media': {
        [mediaQueries.tabletPortrait]: {
          ...asideOfText,
          float: 'right',
          marginRight: beside,
          marginLeft: spacings.s24,
        },
      },
    },
  ],
})
export const caption = style({
  ...typographyCss('bodySm'),
  marginBlockStart: spacings.s8,
  color: colors.neutral700,
  textAlign: 'center',
})

const pressed = { ...buttonResetCss(), display: 'block', cursor: 'zoom-in', overflow: 'hidden' } as const
export const single = style({ ...pressed, width: '100%', borderRadius: radii.lg })
export const image = style({
  display: 'block',
  maxWidth: '100%',
  height: 'auto',
  marginInline: 'auto',
  borderRadius: radii.lg,
})
globalStyle(`:is(${frame.wide}, ${frame.full}) ${image}`, { width: '100%' })
/** Holds its place until its size is known. */
export const awaitedImage = style({ width: '100%', aspectRatio: 'auto 3 / 2', background: colors.neutral200 })
export const missingPicture = style({
  display: 'grid',
  placeItems: 'center',
  width: '100%',
  height: '100%',
  minHeight: 120,
  background: colors.neutral200,
  color: colors.neutral700,
})

export const gallery = style({ display: 'grid', gridTemplateColumns: 'repeat(3, minmax(0, 1fr))', gap: spacings.s8 })
/** For two or four, which would leave holes in rows of three. */
export const pairs = style([gallery, { gridTemplateColumns: 'repeat(2, minmax(0, 1fr))' }])
export const tilePicture = style({ ...pressed, aspectRatio: '1', borderRadius: radii.md })
export const tileImage = style({ display: 'block', width: '100%', height: '100%', objectFit: 'cover' })

export const embed = style({
  display: 'block',
  width: '100%',
  border: 0,
  borderRadius: radii.lg,
  background: colors.neutral200,
})
export const page = style({ display: 'block', width: '100%', border: 0 })
export const linkOut = style([
  well,
  { display: 'flex', alignItems: 'center', justifyContent: 'space-between', gap: spacings.s12 },
])
globalStyle(`${linkOut} :is(b, small)`, { display: 'block' })
globalStyle(`${linkOut} small`, { ...typographyCss('bodySm'), color: colors.neutral700 })

/* Files */

export const files = style([inColumn, { display: 'grid', gap: spacings.s8, clear: 'both' }])
export const file = style({
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s12,
  minHeight: 64,
  padding: spacings.s8,
  paddingInlineEnd: spacings.s16,
  borderRadius: radii.lg,
  boxShadow: `inset 0 0 0 ${borderWidths.default} ${colors.neutral300}`,
  background: colors.neutral0,
  color: colors.neutral900,
  selectors: { 'a&:hover': { background: colors.neutral100 } },
})
export const fileKind = style({
  display: 'grid',
  placeItems: 'center',
  flex: 'none',
  width: '3rem',
  height: '3rem',
  borderRadius: radii.md,
  background: colors.brandPale,
  color: colors.neutral700,
  fontSize: fontSizes.overline,
  fontWeight: fontWeights.bold,
  textTransform: 'uppercase',
})
export const fileName = style({ flex: 1, minWidth: 0, lineHeight: lineHeights.tight })
globalStyle(`${fileName} :is(b, small)`, { display: 'block' })
globalStyle(`${fileName} small`, { ...typographyCss('bodySm'), color: colors.neutral700 })

/* Tables */

export const tableScroller = style({
  overflowX: 'auto',
  borderRadius: radii.md,
  boxShadow: `inset 0 0 0 ${borderWidths.default} ${colors.neutral300}`,
})
export const table = style({ ...typographyCss('bodyMd'), width: '100%', borderCollapse: 'collapse' })
globalStyle(`${table} td`, {
  minWidth: '6.5rem',
  // An empty row is as high as one with a line, also for the finger that wants to write there.
  height: 44,
  padding: `${spacings.s10} ${spacings.s12}`,
  verticalAlign: 'top',
  textAlign: 'start',
})
globalStyle(`${table} tr + tr > td`, { borderBlockStart: `${borderWidths.default} solid ${colors.neutral300}` })
globalStyle(`${table} td + td`, { borderInlineStart: `${borderWidths.default} solid ${colors.neutral300}` })

/* Link tiles */

export const tiles = style([
  framed,
  {
    display: 'grid',
    gridTemplateColumns: 'repeat(auto-fill, minmax(min(13rem, 100%), 1fr))',
    gap: spacings.s12,
    width: wide,
  },
])
/** Few tiles share the whole row. */
export const fillingTiles = style([tiles, { gridTemplateColumns: 'repeat(auto-fit, minmax(min(13rem, 100%), 1fr))' }])
export const linkTile = style({
  position: 'relative',
  display: 'grid',
  alignItems: 'end',
  height: '10rem',
  overflow: 'hidden',
  borderRadius: radii.lg,
  background: colors.neutral200,
  color: colors.neutral900,
  fontWeight: fontWeights.bold,
})
globalStyle(`${linkTile} > *`, { gridArea: '1 / 1', minHeight: 0 })
globalStyle(`a${linkTile}:hover ${tileImage}`, { scale: '1.03' })
globalStyle(`${linkTile} ${tileImage}`, { transition: `scale ${durations.normal}` })
export const tileTitle = style({
  position: 'relative',
  justifySelf: 'start',
  margin: spacings.s8,
  padding: `${spacings.s4} ${spacings.s12}`,
  borderRadius: radii.md,
  background: colors.neutral0,
  lineHeight: lineHeights.tight,
})
export const titleOnPicture = style({
  position: 'relative',
  padding: spacings.s16,
  paddingBlockStart: spacings.s48,
  background: `linear-gradient(transparent, ${colors.neutral900})`,
  color: colors.neutral0,
  lineHeight: lineHeights.tight,
})

/* What opens, and what stands out */

export const toggles = style([inColumn, { clear: 'both' }])
const line = `${borderWidths.default} solid ${colors.neutral300}`
export const toggle = style({ borderBlockEnd: line, selectors: { '&:first-child': { borderBlockStart: line } } })
export const toggleHeader = style({
  display: 'flex',
  alignItems: 'center',
  justifyContent: 'space-between',
  gap: spacings.s12,
  minHeight: 48,
  paddingBlock: spacings.s8,
  cursor: 'pointer',
  fontWeight: fontWeights.bold,
  listStyle: 'none',
  selectors: { '&::-webkit-details-marker': { display: 'none' } },
})
export const toggleIcon = style({
  transition: `rotate ${durations.fast}`,
  selectors: { '[open] > summary > &': { rotate: '180deg' } },
})
export const toggleText = style({ paddingBlockEnd: spacings.s16 })

export const callout = style([
  inColumn,
  {
    clear: 'both',
    padding: spacings.s16,
    borderRadius: radii.lg,
    background: colors.brandPale,
    fontFamily: fontFamilies.regular,
  },
])
