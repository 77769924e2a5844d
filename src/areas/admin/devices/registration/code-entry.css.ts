import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { borderWidths, colors, radii, spacings } from '~/kit/styles/tokens'

export const entry = style({ display: 'grid', gap: spacings.s12, justifyItems: 'start' })

/** Codes are read from left to right everywhere. */
export const boxes = style({
  position: 'relative',
  direction: 'ltr',
  display: 'grid',
  gridTemplateColumns: 'repeat(6, minmax(0, 3rem))',
  gap: spacings.s8,
  width: 'min(100%, 21rem)',
})

export const input = style({
  position: 'absolute',
  inset: 0,
  zIndex: 1,
  width: '100%',
  padding: 0,
  border: 0,
  outline: 0,
  background: 'none',
  color: 'transparent',
  caretColor: 'transparent',
  // Smaller letters make some phones zoom in.
  fontSize: '1rem',
  '::selection': { background: 'transparent' },
})

export const box = style({
  ...typographyCss('heading3'),
  display: 'grid',
  placeItems: 'center',
  height: '3.5rem',
  borderRadius: radii.md,
  background: colors.neutral100,
  boxShadow: `inset 0 0 0 ${borderWidths.default} ${colors.neutral500}`,
  color: colors.neutral900,
})

/** Where the next letter goes. */
export const next = style({
  selectors: {
    [`${input}:focus ~ &`]: {
      boxShadow: `inset 0 0 0 ${borderWidths.fat} ${colors.brand1}`,
      background: colors.neutral0,
    },
  },
})

/** As high as the button that it takes the place of. */
export const state = style({
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s8,
  minHeight: '2.75rem',
  color: colors.positive,
  fontWeight: 700,
  selectors: { '&:empty': { position: 'absolute', minHeight: 0 } },
})
