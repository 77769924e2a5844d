import type { StyleRule } from '@vanilla-extract/css'
import {
  type TypeStep,
  borderWidths,
  fontFamilies,
  fontSizes,
  fontWeights,
  letterSpacings,
  lineHeights,
} from './tokens'

/**
 * Blocks of declarations to spread into a style:
 *
 *     export const title = style({ ...typographyCss('heading5'), ...textEllipsis(2), color: colors.neutral900 })
 *
 * Spread `textEllipsis` after `typographyCss`: both set the line height.
 */
export function typographyCss(step: TypeStep, overrides: TypeOverrides = {}) {
  return { fontSize: fontSizes[step], ...(isHeading(step) ? headingCss(step) : bodyCss(step)), ...overrides }
}

/** The edge of what is pressed, in high-contrast colours: they take grounds and shadows away. */
export const edgeInHighContrast = {
  '(forced-colors: active)': { border: `${borderWidths.default} solid ButtonBorder` },
} as const

/** For text that ends with "…" after a line, or after some. In large text it is never cut off. */
export const oneLine = 'var(--one-line, nowrap)'
export const linesAtMost = (rows: number) => `var(--lines-at-most, ${rows})`

/** Ends text that is too long with "…", after so many rows. */
export function textEllipsis(rows = 1) {
  if (rows <= 1) {
    return { lineHeight: 'normal', overflow: 'hidden', textOverflow: 'ellipsis', whiteSpace: oneLine } as const
  }
  return {
    lineHeight: 'normal',
    display: '-webkit-box',
    WebkitBoxOrient: 'vertical',
    WebkitLineClamp: linesAtMost(rows),
    overflow: 'hidden',
  } as const
}

/**
 * The font size of a title whose longest word has `--letters` letters: as usual, or as large as that word fits into the
 * container around it. What is longer than people write words breaks all the same.
 */
export const wholeWords = (usual: string) => `max(18px, min(${usual}, 100cqi / (var(--letters, 1) * 0.62)))`

/** Screen readers read it; it takes no room. */
export const visuallyHiddenCss = () =>
  ({
    position: 'absolute',
    overflow: 'hidden',
    width: cssLength(1),
    height: cssLength(1),
    padding: 0,
    border: 0,
    clip: 'rect(0 0 0 0)',
    whiteSpace: 'nowrap',
  }) as const

/** Without a colour the link keeps the one around it. */
export function linkResetCss(color?: string): StyleRule {
  const plain = { textDecoration: 'none', ...(color ? { color } : {}) }
  return { ...plain, selectors: { '&:visited, &:hover, &:focus, &:active': plain } }
}

export const buttonResetCss = () =>
  ({
    minWidth: 'auto',
    padding: 0,
    borderWidth: 0,
    marginInlineStart: 0,
    background: 'transparent',
    cursor: 'pointer',
    fontSize: '100%',
    lineHeight: 0,
  }) as const

export const listResetCss = () => ({ padding: 0, margin: 0, listStyle: 'none' }) as const

export const cssLength = (pixels: number): string => `${pixels}px`

interface TypeOverrides {
  fontWeight?: (typeof fontWeights)[keyof typeof fontWeights]
  lineHeight?: (typeof lineHeights)[keyof typeof lineHeights]
}

type Heading = Extract<TypeStep, `heading${number}`>

const isHeading = (step: TypeStep): step is Heading => step.startsWith('heading')

function headingCss(step: Heading) {
  const size = Number(step.at(-1))
  return {
    fontFamily: fontFamilies.headlines,
    fontWeight: fontWeights.semibold,
    lineHeight: size <= 2 ? lineHeights.tighter : lineHeights.tight,
    letterSpacing: size <= 4 ? letterSpacings.tight : letterSpacings.normal,
    textWrap: 'balance',
  } as const
}

function bodyCss(step: Exclude<TypeStep, Heading>) {
  return {
    fontFamily: fontFamilies.regular,
    fontWeight: fontWeights.regular,
    lineHeight: step === 'bodyLg' ? lineHeights.wide : lineHeights.regular,
    letterSpacing: letterSpacings.normal,
  }
}
