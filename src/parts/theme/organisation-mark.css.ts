import { style } from '@vanilla-extract/css'
import { textEllipsis, typographyCss } from '~/kit/styles/mixins'

/** The organisation may make it larger or smaller, but the bar keeps its height. */
export const logo = style({
  height: 'calc(32px * var(--scale, 1))',
  maxHeight: 56,
  maxWidth: '100%',
  objectFit: 'contain',
})

export const name = style({ ...typographyCss('heading5'), ...textEllipsis() })
