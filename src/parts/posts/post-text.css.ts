import { style } from '@vanilla-extract/css'
import { linesAtMost } from '~/kit/styles/mixins'

export const text = style({ overflowWrap: 'anywhere', minWidth: 0 })
export const plain = style([text, { whiteSpace: 'pre-line' }])

/** In a card, the post's own page has the rest. */
export const cut = style({
  selectors: {
    '&&': {
      display: '-webkit-box',
      WebkitBoxOrient: 'vertical',
      WebkitLineClamp: linesAtMost(8),
      overflow: 'hidden',
    },
  },
})
