import { keyframes, style, styleVariants } from '@vanilla-extract/css'
import { textEllipsis } from '~/kit/styles/mixins'
import { dark } from '~/kit/styles/surfaces.css'
import { colors, durations, fontWeights, mediaQueries, radii, spacings } from '~/kit/styles/tokens'

const rise = keyframes({ from: { translate: '0 100%', opacity: 0 } })

/** Large words need the whole line: what people can do stands below them. */
const withLargeText = ':root[data-large-text] &'

/** On a phone, each line of a message hides one of the page's. Where a button has the rest, two are enough. */
const onPhone = `not all and ${mediaQueries.tabletPortrait}`
const brief = '[data-brief] > &'

export const toast = style([
  dark,
  {
    display: 'flex',
    alignItems: 'center',
    gap: spacings.s12,
    minHeight: 60,
    padding: spacings.s8,
    borderRadius: radii.lg,
    animation: `${rise} ${durations.normal} ease-out`,
    selectors: { [withLargeText]: { flexWrap: 'wrap', justifyContent: 'end' } },
  },
])

const anyMark = style({
  display: 'grid',
  placeItems: 'center',
  flex: 'none',
  width: 44,
  height: 44,
  borderRadius: radii.md,
  '@media': { [onPhone]: { selectors: { [brief]: { display: 'none' } } } },
})

export const mark = styleVariants(
  { success: colors.positive, error: colors.negative, warning: colors.warning, info: colors.brand1 },
  (background) => [anyMark, { background }],
)

export const words = style({
  flex: 1,
  minWidth: 0,
  // Beside the mark.
  selectors: { [withLargeText]: { flexBasis: `calc(100% - 44px - ${spacings.s12})` } },
  '@media': {
    [onPhone]: {
      selectors: { [brief]: { ...textEllipsis(2), WebkitLineClamp: 2, paddingInlineStart: spacings.s8 } },
    },
  },
})
export const title = style({ display: 'block', fontWeight: fontWeights.bold })

const button = style({
  display: 'grid',
  placeItems: 'center',
  flex: 'none',
  minWidth: 44,
  height: 44,
  borderRadius: radii.full,
  selectors: { '&[data-hovered]': { background: colors.neutral700 } },
})
export const action = style([button, { paddingInline: spacings.s12, fontWeight: fontWeights.bold }])
export const close = style([button, { marginInlineStart: `calc(-1 * ${spacings.s8})` }])
