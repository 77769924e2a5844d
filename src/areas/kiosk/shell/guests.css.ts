import { style } from '@vanilla-extract/css'
import { spacings } from '~/kit/styles/tokens'

/** Lies over the start of the page, which keeps its own ground. */
export const page = style({
  position: 'relative',
  minHeight: '100dvh',
  selectors: {
    // As high as the ways out are: the page's ground begins behind them.
    '&:has(> nav)': { vars: { '--page-top': '52px', '--page-height': 'calc(100dvh - 52px)' } },
  },
})

export const waysOut = style({
  position: 'relative',
  zIndex: 1,
  display: 'flex',
  justifyContent: 'end',
  gap: spacings.s4,
  padding: `${spacings.s8} ${spacings.s12} 0`,
})
