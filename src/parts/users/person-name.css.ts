import { style } from '@vanilla-extract/css'
import { fontWeights } from '~/kit/styles/tokens'

export const person = style({ minWidth: 0, maxWidth: '100%' })

export const name = style({
  maxWidth: '100%',
  // A finger needs more than the line.
  minHeight: 24,
  color: 'inherit',
  fontWeight: fontWeights.bold,
  textAlign: 'start',
  overflowWrap: 'anywhere',
  selectors: { '&:hover': { textDecoration: 'underline' } },
})
