import { style } from '@vanilla-extract/css'
import { linesAtMost, oneLine, typographyCss } from '~/kit/styles/mixins'
import { cardLink, tinted } from '~/kit/styles/surfaces.css'
import { borderWidths, colors, fontSizes, fontWeights, radii, spacings } from '~/kit/styles/tokens'
import { frame } from './hero-banner.css'

// A picture with words: below it, or beside it where there is more room to the side. Larger letters need more room.
const isWide = '(aspect-ratio > 3 / 2)'
const isRoomy = '(width >= 18.75rem) and (height >= 14.375rem)'
const isBig = '(width >= 21.25rem) and (height >= 18.75rem)'
const isLarge = '(width >= 37.5rem) and (height >= 18.75rem)'
const isLow = '(height < 11.25rem)'

export const slide = style([
  tinted,
  {
    vars: { '--focus': colors.neutral0 },
    position: 'relative',
    display: 'grid',
    gridTemplate: 'minmax(0, 1fr) auto / minmax(0, 1fr)',
    height: '100%',
    padding: spacings.s8,
    background: 'var(--deep)',
    color: colors.neutral0,
    '@container': {
      [isWide]: { gridTemplate: 'minmax(0, 1fr) / minmax(0, 1fr) 46%' },
      [`${isWide} and ${isLarge}`]: { gridTemplateColumns: 'minmax(0, 1fr) 54%' },
      // At most a square.
      [`${isWide} and ${isLow}`]: { gridTemplateColumns: `minmax(0, 1fr) min(46%, 100cqh - ${spacings.s16})` },
    },
    selectors: {
      '&&:has(> :only-child)': { gridTemplate: 'minmax(0, 1fr) / minmax(0, 1fr)' },
      [`${frame.plain} &`]: {
        vars: { '--focus': colors.brand1 },
        background: colors.neutral0,
        color: colors.neutral900,
      },
      [`${frame.plain} &:has(> :only-child)`]: { background: 'var(--wash)' },
    },
  },
])

export const opening = style({
  position: 'relative',
  minHeight: 0,
  overflow: 'hidden',
  borderRadius: radii.lg,
  '@container': { [isWide]: { order: 1 } },
})

export const picture = style({ width: '100%', height: '100%', objectFit: 'cover', background: colors.neutral200 })

/** Clear of the carousel's dots. */
export const date = style({ position: 'absolute', insetBlockEnd: spacings.s12, insetInlineStart: spacings.s12 })

export const words = style({
  display: 'grid',
  alignContent: 'end',
  gap: spacings.s4,
  minWidth: 0,
  padding: `${spacings.s10} ${spacings.s12} ${spacings.s4}`,
  '@container': {
    [isWide]: { paddingBlock: spacings.s8 },
    [isBig]: { padding: `${spacings.s12} ${spacings.s16}` },
    [`${isWide} and ${isLarge}`]: { gap: spacings.s12, padding: spacings.s24 },
  },
})

const cutOff = { overflow: 'hidden', textOverflow: 'ellipsis', whiteSpace: oneLine } as const

export const source = style({
  ...cutOff,
  fontSize: fontSizes.bodySm,
  fontWeight: fontWeights.bold,
  selectors: { [`${frame.plain} &`]: { color: 'var(--ink)' } },
})

export const title = style({
  ...typographyCss('heading6'),
  display: '-webkit-box',
  WebkitBoxOrient: 'vertical',
  WebkitLineClamp: linesAtMost(2),
  overflow: 'hidden',
  overflowWrap: 'anywhere',
  '@container': {
    [isWide]: { WebkitLineClamp: linesAtMost(3) },
    [isRoomy]: typographyCss('heading4'),
    [isBig]: typographyCss('heading2'),
  },
})

/** A link that can be tapped on all of the slide. Its frame would cut off a ring around it. */
export const cover = style([cardLink, { '::after': { outlineOffset: `calc(-2 * ${borderWidths.fatter})` } }])

export const facts = style({
  ...cutOff,
  fontSize: fontSizes.bodySm,
  selectors: { [`${frame.plain} &`]: { color: colors.neutral600 } },
  '@container': {
    [`${isWide} and (not ${isLow})`]: { whiteSpace: 'normal' },
    [isLarge]: { fontSize: fontSizes.bodyMd },
  },
})
