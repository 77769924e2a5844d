import { style, styleVariants } from '@vanilla-extract/css'
import { linesAtMost, oneLine, typographyCss } from './mixins'
import { type TypeStep, colors, fontSizes, fontWeights } from './tokens'

/** A class for each type step: className={text.heading2} */
export const text = styleVariants(fontSizes, (_, step) => typographyCss(step as TypeStep))

/** Secondary text: `soft` on white, `softOnGrey` on grey. */
export const soft = style({ color: colors.neutral600 })
export const softOnGrey = style({ color: colors.neutral700 })
export const bold = style({ fontWeight: fontWeights.bold })

/** Thai has marks above its letters, higher than the lines of a heading, in titles that people write in any language. */
const roomForMarks = { paddingTop: '0.2em', marginTop: '-0.2em' }

/** Text that is too long ends with "…" after one, two or three rows. It keeps the line height of its type step. */
export const cutOff = style({
  overflow: 'hidden',
  textOverflow: 'ellipsis',
  whiteSpace: oneLine,
  minWidth: 0,
  ...roomForMarks,
  // Room for what hangs below the line in a large headline.
  paddingBottom: '0.12em',
  marginBottom: '-0.12em',
  // A name amid other content. It is as wide as it needs, and stands where the line begins, whatever its own direction is.
  // `:where` counts for nothing, so that a class made of this one can still hide it.
  selectors: { '&:where(bdi)': { display: 'inline-block', maxWidth: '100%', verticalAlign: 'bottom' } },
})

const clamped = (rows: number) =>
  ({
    ...roomForMarks,
    display: '-webkit-box',
    WebkitBoxOrient: 'vertical',
    WebkitLineClamp: linesAtMost(rows),
    overflow: 'hidden',
  }) as const
export const cutOffAfterTwo = style(clamped(2))
export const cutOffAfterThree = style(clamped(3))

export const link = style({
  color: colors.brand1,
  fontWeight: fontWeights.bold,
  textUnderlineOffset: '3px',
  selectors: { '&:hover': { textDecoration: 'underline' } },
})
