import { style } from '@vanilla-extract/css'
import { textEllipsis, wholeWords } from '~/kit/styles/mixins'
import {
  borderWidths,
  colors,
  fontFamilies,
  fontSizes,
  fontWeights,
  letterSpacings,
  mediaQueries,
  radii,
  shadows,
  spacings,
} from '~/kit/styles/tokens'

const onDesk = mediaQueries.tabletLandscape
const onPhone = `not all and ${onDesk}`

/** `--page-height` is what the page has to itself: the whole window unless set. */
export const page = style({
  vars: { '--edge': spacings.s16 },
  display: 'flex',
  flexDirection: 'column',
  minWidth: 0,
  minHeight: 'var(--page-height, 100dvh)',
  paddingInline: 'var(--edge)',
  '@media': {
    [onDesk]: {
      vars: { '--edge': spacings.s32 },
      height: `calc(var(--page-height, 100dvh) - 2 * ${spacings.s12})`,
      minHeight: 0,
      margin: spacings.s12,
      paddingBlockStart: spacings.s32,
      // Hidden texts inside it would otherwise make the window scroll too.
      position: 'relative',
      overflow: 'auto',
      // Whoever goes on with the keyboard finds it above a bar at the lower edge, as where the window scrolls.
      scrollPaddingBlockEnd: `calc(var(--dock-height, 0px) + ${spacings.s12})`,
      scrollbarWidth: 'thin',
      scrollbarColor: `${colors.neutral300} transparent`,
      borderRadius: radii.xl,
      background: colors.neutral0,
      boxShadow: `inset 0 0 0 ${borderWidths.default} ${colors.neutral200}, ${shadows.md}`,
    },
  },
})

export const top = style({
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s8,
  flex: 'none',
  minHeight: 64,
  paddingBlock: spacings.s8,
  '@media': {
    // Where a long word needs the line, the state goes below it.
    [onPhone]: { flexWrap: 'wrap' },
    [onDesk]: { minHeight: 48, paddingBlock: 0, marginBlockEnd: spacings.s20 },
  },
  selectors: {
    // The arrow stands in line with what is below it, though its button is larger.
    '&:has(> :is(button, a):first-child)': { marginInlineStart: `calc(-1 * ${spacings.s10})` },
  },
})

export const title = style({
  display: 'flex',
  alignItems: 'baseline',
  gap: `0 ${spacings.s10}`,
  minWidth: 0,
  '@media': {
    [onPhone]: {
      flex: '1 1 min(50%, var(--letters) * 0.62em)',
      flexWrap: 'wrap',
      containerType: 'inline-size',
    },
  },
})

/** A long name ends with "…", so that the action stays where it is. A phone has room for a second line. */
export const name = style({
  ...textEllipsis(2),
  lineHeight: 1.2,
  overflowWrap: 'anywhere',
  hyphens: 'auto',
  '@media': {
    [onPhone]: { fontSize: wholeWords('1em') },
    [onDesk]: { ...textEllipsis(), display: 'block', lineHeight: 1.3 },
  },
})

export const count = style({
  whiteSpace: 'nowrap',
  color: colors.neutral700,
  fontFamily: fontFamilies.regular,
  fontSize: fontSizes.bodyMd,
  fontWeight: fontWeights.regular,
  letterSpacing: letterSpacings.normal,
  fontVariantNumeric: 'tabular-nums',
})

export const action = style({ display: 'flex', gap: spacings.s8, flex: 'none', marginInlineStart: 'auto' })

export const content = style({
  flex: '1 0 auto',
  minWidth: 0,
  paddingBlockEnd: `calc(${spacings.s32} + var(--panes-height, 0px))`,
})
