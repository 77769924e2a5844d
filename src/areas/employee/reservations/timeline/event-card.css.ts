/*
 * Styles the card of one booking by two attributes on its button: `data-look` picks ground, ink
 * and outline, and `data-room` how much of the content shows and which way it runs. The status
 * colour comes in as the inline variable `--status`. Rules that reach from the card into its
 * children are global ones, because a selector within `style` may only target its own class.
 */
import { globalStyle, style } from '@vanilla-extract/css'
import { edgeInHighContrast, linesAtMost, textEllipsis } from '~/kit/styles/mixins'
import { borderWidths, colors, durations, fontSizes, fontWeights, radii, spacings } from '~/kit/styles/tokens'

/**
 * `shade(9)` is 9% of the status colour and 91% of the ground.
 */
const shade = (share: number, color = 'var(--status)') => `color-mix(in oklab, ${color} ${share}%, ${colors.neutral0})`
/**
 * The first shadow lies on top, so the outline stays whole above the strip at the bottom. Neither
 * takes up room, so changing looks moves no words.
 */
const edge = (line: string, below: string) => `inset 0 0 0 ${borderWidths.default} ${line}, inset 0 -3px 0 ${below}`

export const card = style({
  vars: { '--card-ink': colors.neutral800, '--card-detail': colors.neutral700 },
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s8,
  minWidth: 0,
  // Lets the words of a long one stay in sight while it moves under the names; "hidden" wouldn't.
  overflow: 'clip',
  padding: `${spacings.s4} ${spacings.s8}`,
  borderRadius: radii.md,
  background: colors.neutral0,
  color: 'var(--card-ink)',
  boxShadow: edge(colors.neutral400, colors.neutral300),
  fontSize: fontSizes.caption,
  lineHeight: 1.25,
  textAlign: 'start',
  cursor: 'pointer',
  // A held finger opens its menu.
  userSelect: 'none',
  transition: `box-shadow ${durations.fast}`,
  '@media': { ...edgeInHighContrast },
  selectors: {
    '&:hover': { boxShadow: edge(colors.neutral500, colors.neutral400) },
    '&[data-look=past]': { background: colors.neutral200, color: colors.neutral700, boxShadow: 'none' },
    '&[data-look=marked]': { background: shade(9), boxShadow: edge(shade(45), shade(26)) },
    '&[data-look=clash]': {
      background: shade(9),
      boxShadow: `inset 0 0 0 ${borderWidths.fat} var(--status)`,
    },
    '&[data-look=mine]': {
      vars: { '--card-ink': colors.neutral0, '--card-detail': colors.neutral0 },
      background: colors.brand1,
      boxShadow: `inset 0 -3px 0 color-mix(in oklab, ${colors.brand1} 72%, ${colors.brand3})`,
    },
  },
})

/**
 * Without `minWidth: 0` a flex item stays as wide as its unbreakable content, and long words would
 * push the sign out.
 */
export const words = style({ flex: '0 1 auto', minWidth: 0 })
export const title = style({
  ...textEllipsis(2),
  fontWeight: fontWeights.bold,
  lineHeight: 1.25,
  overflowWrap: 'anywhere',
})
globalStyle(`${card}[data-room=little] ${title}`, { WebkitLineClamp: linesAtMost(1) })

// The button itself stays, with its colour, its tooltip and its label.
globalStyle(`${card}[data-room=none] > *`, { display: 'none' })

export const detail = style({
  ...textEllipsis(),
  display: 'block',
  lineHeight: 1.3,
  color: 'var(--card-detail)',
  fontSize: fontSizes.overline,
})

/** The sign of the status has its colour, except on one's own, whose ground is dark. */
export const sign = style({ flex: 'none', marginInlineStart: 'auto', color: 'var(--status)' })
globalStyle(`${card}[data-look=mine] ${sign}`, { color: colors.neutral0 })

/** The title runs down, and makes room for the sign below it. */
globalStyle(`${card}[data-room=slim]`, { gap: spacings.s2 })
globalStyle(`${card}[data-room=slim] ${words}`, {
  writingMode: 'vertical-rl',
  display: 'flex',
  alignSelf: 'center',
  minHeight: 0,
})
// Line clamping needs the `-webkit-box` display, so `block` ends it here and leaves one line that
// is cut with an ellipsis.
globalStyle(`${card}[data-room=slim] ${title}`, {
  display: 'block',
  minHeight: 0,
  textOverflow: 'ellipsis',
  whiteSpace: 'nowrap',
})
globalStyle(`${card}:is([data-room=slim], [data-room=column]) ${sign}`, { marginInlineStart: 0 })
