import { style } from '@vanilla-extract/css'
import { linesAtMost, oneLine, typographyCss } from '~/kit/styles/mixins'
import { cardLink, snugCard } from '~/kit/styles/surfaces.css'
import { colors, durations, fontSizes, fontWeights, radii, shadows, spacings } from '~/kit/styles/tokens'

export const card = style([
  snugCard,
  {
    position: 'relative',
    display: 'grid',
    gridTemplateRows: 'auto 1fr auto',
    gap: spacings.s8,
    height: '100%',
    transition: `box-shadow ${durations.fast}`,
    selectors: { '&:has(a:hover, button:hover)': { boxShadow: shadows.md } },
  },
])

export const opening = style({
  position: 'relative',
  display: 'grid',
  placeItems: 'center',
  height: 132,
  overflow: 'hidden',
  borderRadius: radii.lg,
})
export const picture = style({
  gridArea: '1 / 1',
  width: '100%',
  height: '100%',
  objectFit: 'cover',
  background: colors.neutral200,
})

/** On a picture that says nothing about the thing itself. */
export const sign = style({
  gridArea: '1 / 1',
  display: 'grid',
  placeItems: 'center',
  width: 56,
  height: 56,
  borderRadius: radii.full,
  background: colors.neutral0,
  color: colors.neutral800,
  boxShadow: shadows.md,
})

export const badge = style({
  position: 'absolute',
  insetBlockStart: spacings.s8,
  insetInlineStart: spacings.s8,
})

export const heading = style({
  ...typographyCss('heading6'),
  // Two lines, so that the cards beside it don't jump when pictures and titles come.
  minHeight: '2.56em',
  paddingInline: spacings.s12,
})

export const title = style({
  display: '-webkit-box',
  WebkitBoxOrient: 'vertical',
  WebkitLineClamp: linesAtMost(2),
  overflow: 'hidden',
  overflowWrap: 'anywhere',
  textAlign: 'start',
})

export const opener = style([cardLink, { font: 'inherit', letterSpacing: 'inherit', cursor: 'pointer' }])

export const facts = style({
  display: 'flex',
  gap: spacings.s8,
  minWidth: 0,
  paddingInline: spacings.s12,
  paddingBlockEnd: spacings.s8,
  color: colors.neutral600,
  fontSize: fontSizes.bodySm,
  whiteSpace: oneLine,
})

export const author = style({
  overflow: 'hidden',
  textOverflow: 'ellipsis',
  color: colors.neutral800,
  fontWeight: fontWeights.bold,
})
