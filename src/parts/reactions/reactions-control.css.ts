import { style } from '@vanilla-extract/css'
import { visuallyHiddenCss } from '~/kit/styles/mixins'
import { borderWidths, colors, radii } from '~/kit/styles/tokens'

/** Held, it opens the picker: nothing of it is text to select, and phones offer no menu for it. */
export const control = style({
  position: 'relative',
  display: 'inline-flex',
  alignItems: 'center',
  userSelect: 'none',
  WebkitTouchCallout: 'none',
  touchAction: 'manipulation',
})

/** Only people with a keyboard need it. */
export const opener = style({
  selectors: {
    '&:not(:focus)': visuallyHiddenCss(),
    '&:focus': {
      display: 'grid',
      placeItems: 'center',
      width: 32,
      height: 32,
      borderRadius: radii.full,
      color: colors.neutral700,
    },
    '&:focus-visible': { outline: `${borderWidths.fat} solid ${colors.brand1}` },
  },
})
