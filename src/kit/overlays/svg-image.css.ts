import { globalStyle, style } from '@vanilla-extract/css'
import { cssLength } from '~/kit/styles/mixins'
import { hexColors } from '~/kit/styles/tokens'

/** It keeps the room of a scene until the drawing is there. */
export const image = style({
  contain: 'content',
  display: 'block',
  width: cssLength(400),
  maxWidth: '100%',
  selectors: { '&:empty': { aspectRatio: '352 / 240' } },
})
globalStyle(`${image} > svg`, { width: '100%', height: 'auto', fill: 'inherit' })

/** Our drawings have the brand's first colour where they take another. */
globalStyle(`${image} [fill="${hexColors.brand1}"]`, { fill: 'inherit' })
