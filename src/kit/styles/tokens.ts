/**
 * The names for every colour, length and time that styles may use. Each is a reference such as
 * "var(--qd-colors__brand1)"; the values stand in `page.css`, and an organisation may replace `brand1` and `brand2`.
 */
export const colors = references('colors', [
  'neutral0',
  'neutral100',
  'neutral200',
  'neutral300',
  'neutral400',
  'neutral500',
  'neutral600',
  'neutral700',
  'neutral800',
  'neutral900',
  'negative',
  'negativePale',
  'positive',
  'positivePale',
  'warning',
  'warningPale',
  'brand1',
  'brand2',
  'brand3',
  'brandPale',
  'aiPurpleGradient2',
  'aiPurpleGradient1',
  'aiPurple',
])

export const spacings = references('spacings', [
  's2',
  's4',
  's8',
  's10',
  's12',
  's14',
  's16',
  's20',
  's24',
  's32',
  's40',
  's48',
  's56',
  's64',
  's96',
])

/** Also the names of the type steps that `typographyCss` takes. */
export const fontSizes = references('fontSizes', [
  'heading1',
  'heading2',
  'heading3',
  'heading4',
  'heading5',
  'heading6',
  'heading7',
  'heading8',
  'bodySm',
  'bodyMd',
  'bodyLg',
  'overline',
  'caption',
])

export const fontWeights = references('fontWeights', ['regular', 'medium', 'semibold', 'bold'])
export const fontFamilies = references('fontFamilies', ['regular', 'headlines', 'editorial'])
export const lineHeights = references('lineHeights', ['tighter', 'tight', 'regular', 'wide', 'wider', 'widest'])
export const letterSpacings = references('letterSpacings', ['tight', 'normal', 'wide', 'wider'])

/** Corners nest: a layer that lies 8 px inside another takes the next smaller one. */
export const radii = references('radii', ['sm', 'md', 'lg', 'xl', 'full'])

/** `sm` lies on the page, `md` can be lifted, `lg` floats, `xl` covers. */
export const shadows = references('shadows', ['sm', 'md', 'lg', 'xl'])

export const borderWidths = references('borderWidths', ['default', 'fat', 'fatter', 'fattest'])

/** All are 0 for people who prefer less motion. */
export const durations = references('durations', ['faster', 'fast', 'normal', 'slow', 'slower'])

export const zIndices = references('zIndices', ['above', 'default', 'below'])

/** For code that needs a number. */
export const zIndexValues = { above: 1, default: 0, below: -1 } as const

/** Minimum widths, so a wide view matches the narrower steps too. For `@media` in styles and for `useMediaQuery`. */
export const mediaQueries = {
  mobileLandscape: '(min-width: 375px)',
  tabletPortrait: '(min-width: 668px)',
  tabletLandscape: '(min-width: 992px)',
  desktop: '(min-width: 1284px)',
  desktopLarge: '(min-width: 1680px)',
  hoverEnabled: '(hover: hover)',
} as const

/** The colours as they are without an organisation's own, for code that can't read CSS. */
export const hexColors = {
  neutral0: '#ffffff',
  neutral100: '#f8f9fc',
  neutral200: '#edf2f7',
  neutral300: '#dde3ee',
  neutral400: '#c4cede',
  neutral500: '#8493ae',
  neutral600: '#68768d',
  neutral700: '#475369',
  neutral800: '#333f55',
  neutral900: '#1e293b',
  negative: '#c94040',
  negativePale: '#fcf6f6',
  positive: '#0c7e78',
  positivePale: '#f3f8f8',
  warning: '#b25300',
  warningPale: '#fbf6f2',
  brand1: '#0a5beb',
  brand2: '#002169',
  brand3: '#01153f',
  brandPale: '#f0f6fe',
  aiPurpleGradient2: '#7b88f2',
  aiPurpleGradient1: '#be8bf9',
  aiPurple: '#a74fe3',
} as const satisfies Record<ColorName, string>

export type ColorName = keyof typeof colors
export type ColorToken = (typeof colors)[ColorName]
export type TypeStep = keyof typeof fontSizes

type References<Group extends string, Name extends string> = {
  readonly [Token in Name]: `var(--qd-${Group}__${Token})`
}

function references<Group extends string, const Name extends string>(group: Group, names: readonly Name[]) {
  const entries = names.map((name) => [name, `var(--qd-${group}__${name})`])
  return Object.fromEntries(entries) as References<Group, Name>
}
