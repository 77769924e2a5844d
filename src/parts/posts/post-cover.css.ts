import { style } from '@vanilla-extract/css'
import { radii } from '~/kit/styles/tokens'

/** The picture that a post in full opens with. On a card it runs close to its edges, by `--cover-edge`. */
export const postCover = style({
  width: 'calc(100% + 2 * var(--cover-edge, 0px))',
  maxWidth: 'none',
  marginBlockStart: 'calc(-1 * var(--cover-edge, 0px))',
  marginInline: 'calc(-1 * var(--cover-edge, 0px))',
  borderRadius: `var(--cover-corner, ${radii.xl})`,
})
