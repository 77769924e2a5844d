import { style } from '@vanilla-extract/css'
import { borderWidths, colors, fontSizes, radii, spacings } from '~/kit/styles/tokens'

/** Covers the screen, also that of a phone on its side. Twice as specific as the dialog's own white, rim and corners. */
export const viewer = style({
  vars: { '--focus': colors.neutral0 },
  selectors: {
    '&&': {
      position: 'fixed',
      inset: 0,
      height: '100%',
      maxHeight: 'none',
      padding: ['top', 'right', 'bottom', 'left'].map((side) => `env(safe-area-inset-${side})`).join(' '),
      borderRadius: 0,
      boxShadow: 'none',
      background: colors.neutral900,
      color: colors.neutral0,
    },
  },
})

export const content = style({
  position: 'relative',
  display: 'flex',
  flexDirection: 'column',
  flex: 1,
  minHeight: 0,
})

export const top = style({
  display: 'flex',
  alignItems: 'center',
  flex: 'none',
  padding: spacings.s8,
  paddingInlineStart: spacings.s20,
  fontVariantNumeric: 'tabular-nums',
})

export const close = style({ marginInlineStart: 'auto' })

export const strip = style({
  display: 'flex',
  flex: 1,
  minHeight: 0,
  overflowX: 'auto',
  overflowY: 'hidden',
  overscrollBehaviorX: 'contain',
  scrollSnapType: 'x mandatory',
  scrollbarWidth: 'none',
  outlineOffset: `calc(-1 * ${borderWidths.fatter})`,
  '@media': { '(prefers-reduced-motion: no-preference)': { scrollBehavior: 'smooth' } },
})

export const figure = style({
  position: 'relative',
  display: 'flex',
  flexDirection: 'column',
  flex: '0 0 100%',
  minHeight: 0,
  scrollSnapAlign: 'start',
  scrollSnapStop: 'always',
})

export const picture = style({
  flex: 1,
  width: '100%',
  minHeight: 0,
  objectFit: 'contain',
  background: 'center / contain no-repeat',
})

export const caption = style({
  padding: `${spacings.s12} ${spacings.s20} ${spacings.s20}`,
  fontSize: fontSizes.bodyMd,
  textAlign: 'center',
})

export const failure = style({
  display: 'grid',
  placeContent: 'center',
  justifyItems: 'center',
  gap: spacings.s12,
  flex: 1,
  color: colors.neutral0,
})

export const spinner = style({ position: 'absolute', inset: 0, margin: 'auto' })

const beside = style({ position: 'absolute', insetBlock: 0, marginBlock: 'auto', borderRadius: radii.full })
export const previous = style([beside, { insetInlineStart: spacings.s12 }])
export const next = style([beside, { insetInlineEnd: spacings.s12 }])
