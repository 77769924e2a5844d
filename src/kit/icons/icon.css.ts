import { style } from '@vanilla-extract/css'
import { radii, spacings } from '~/kit/styles/tokens'

/** Beside those with "left" or "right" in their name. */
const directed = [
  'chevron-first',
  'chevron-last',
  'list',
  'list-tree',
  'log-in',
  'log-out',
  'redo',
  'redo-2',
  'reply',
  'send',
  'send-horizontal',
  'text-quote',
  'undo',
  'undo-2',
]
const classes = ['[class*="-left"]', '[class*="-right"]', ...directed.map((name) => `.lucide-${name}`)].join(', ')

/** What points along the text turns round with it. Not by `:dir()`: the build makes a list of languages of that. */
export const pointsForward = style({
  display: 'block',
  flex: 'none',
  selectors: { [`[dir=rtl] &:is(${classes}):not([class*="align-"])`]: { scale: '-1 1' } },
})

/** The drawing is a stencil for the colour behind it. */
export const painted = style({
  display: 'block',
  flex: 'none',
  maskSize: 'contain',
  maskRepeat: 'no-repeat',
  maskPosition: 'center',
})

export const iconCircle = style({
  display: 'block',
  width: 'fit-content',
  margin: `0 auto ${spacings.s24}`,
  padding: spacings.s12,
  borderRadius: radii.full,
  lineHeight: 0,
})
