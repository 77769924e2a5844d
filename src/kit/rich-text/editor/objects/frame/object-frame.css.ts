import { globalStyle, style, styleVariants } from '@vanilla-extract/css'
import { borderWidths, colors, mediaQueries, radii, shadows, spacings, zIndices } from '~/kit/styles/tokens'

const onDesks = mediaQueries.tabletPortrait

/** The block in the text. Only a picture beside the text lets that flow around it. */
export const block = style({ clear: 'both', contain: 'layout' })
const besideText = { width: '50%', marginBlock: `${spacings.s4} ${spacings.s16}` }
export const beside = styleVariants({
  left: [
    block,
    {
      '@media': {
        [onDesks]: { selectors: { '&&': { ...besideText, float: 'left', marginRight: spacings.s24 } } },
      },
    },
  ],
  right: [
    block,
    {
      '@media': {
        [onDesks]: { selectors: { '&&': { ...besideText, float: 'right', marginLeft: spacings.s24 } } },
      },
    },
  ],
})
// Lines that are contained can't flow around anything, so those beside a picture aren't.
const linesBeside = Array.from({ length: 12 }, (_, index) => ' + *'.repeat(index + 1))
for (const next of linesBeside) {
  globalStyle(`.ProseMirror.ProseMirror > :is(${beside.left}, ${beside.right})${next}`, {
    '@media': { [onDesks]: { contain: 'none' } },
  })
}

/** Toggle lists that follow each other look like one list. */
export const toggleList = style([
  block,
  { selectors: { '& + &': { marginBlockStart: `calc(-1 * (${spacings.s24} + ${borderWidths.default}))` } } },
])

/** Its buttons lie on it, but never on the toolbar. */
export const object = style({ position: 'relative', isolation: 'isolate' })

const tools = style({ display: 'flex', alignItems: 'center', gap: spacings.s4 })
export const toolsOf = styleVariants({
  /** On a picture. */
  over: [
    tools,
    { position: 'absolute', insetBlockStart: spacings.s8, insetInlineEnd: spacings.s8, zIndex: zIndices.above },
  ],
  /** At the end of the first line, which leaves room for them. */
  beside: [
    tools,
    {
      position: 'absolute',
      insetBlockStart: `var(--tools-top, ${spacings.s4})`,
      insetInlineEnd: 0,
      zIndex: zIndices.above,
    },
  ],
  above: [tools, { marginBlockEnd: spacings.s4 }],
})
globalStyle(`${toolsOf.above} > :last-child`, { marginInlineStart: 'auto' })
// On a low picture, what stands below would cover them.
globalStyle(`${toolsOf.over} + *`, { minHeight: 60 })

/** A phone shows every object as wide as the text. */
export const alignmentBar = style({
  display: 'none',
  borderRadius: radii.full,
  background: colors.neutral0,
  boxShadow: shadows.md,
  '@media': { [onDesks]: { display: 'flex' } },
})

/** Reaches as far as the object, so that the pointer gets there. */
export const handle = style({
  position: 'absolute',
  insetBlockStart: -3,
  insetInlineStart: -36,
  display: 'none',
  width: 36,
  cursor: 'grab',
  '@media': {
    [`${mediaQueries.hoverEnabled} and ${onDesks}`]: { selectors: { [`${object}:hover > &`]: { display: 'block' } } },
  },
})
globalStyle(`${handle} > svg`, { borderRadius: radii.sm, color: colors.neutral700 })
globalStyle(`${handle}:hover > svg`, { background: colors.neutral300 })

export const captionField = style({ marginBlockStart: spacings.s8 })
