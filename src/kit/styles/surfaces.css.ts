import { style } from '@vanilla-extract/css'
import { borderWidths, colors, radii, shadows, spacings } from './tokens'

/** A white sheet that lies on the pale ground. */
export const card = style({
  vars: { '--edge': spacings.s20 },
  background: colors.neutral0,
  borderRadius: radii.xl,
  boxShadow: `inset 0 0 0 ${borderWidths.default} ${colors.neutral200}, ${shadows.sm}`,
  padding: spacings.s20,
  minWidth: 0,
})

/** A card whose picture lies close to its edges; text in it stands in a `cardText`. */
export const snugCard = style([card, { vars: { '--edge': spacings.s8 }, padding: spacings.s8 }])
export const cardText = style({ padding: spacings.s12 })

/** A card with a small picture beside its words. Its name is a `cardLink`. */
export const cardWithPicture = style([
  card,
  {
    position: 'relative',
    display: 'grid',
    gridTemplateColumns: 'auto minmax(0, 1fr)',
    alignItems: 'center',
    gap: spacings.s16,
    height: '100%',
    padding: spacings.s16,
  },
])

/** The link or button of a card that can be tapped anywhere. The card needs a `position`. */
export const cardLink = style({
  '::after': { content: '', position: 'absolute', inset: 0, borderRadius: radii.xl },
  selectors: {
    '&:focus-visible': { outline: 'none' },
    '&:focus-visible::after': { outline: `${borderWidths.fatter} solid var(--focus, ${colors.brand1})` },
  },
})

/** A card on a white page. */
export const flatCard = style({
  vars: { '--edge': spacings.s20 },
  background: colors.neutral100,
  borderRadius: radii.lg,
  boxShadow: `inset 0 0 0 ${borderWidths.default} ${colors.neutral200}`,
  padding: spacings.s20,
  minWidth: 0,
})

/** Holds together what belongs together, inside a card. */
export const well = style({ background: colors.neutral200, borderRadius: radii.lg, padding: spacings.s16 })

export const picture = style({
  width: '100%',
  objectFit: 'cover',
  borderRadius: radii.lg,
  background: colors.neutral200,
})

/** For an <hr>. */
export const rule = style({ height: borderWidths.default, width: '100%', background: colors.neutral200 })

const tint = `var(--tint, ${colors.brand1})`

/**
 * Colour from a record or its picture: style={{ '--tint': channel.color }}. The shades have one lightness for every
 * hue, so text stays readable on any of them: `--wash` is a pale ground, `--ink` text on it, `--deep` the ground of
 * white text.
 */
export const tinted = style({
  vars: {
    '--wash': `color-mix(in oklab, ${tint} 15%, ${colors.neutral0})`,
    '--deep': `color-mix(in oklab, ${tint} 66%, black)`,
    '--ink': `color-mix(in oklab, ${tint} 56%, black)`,
  },
  '@supports': {
    '(color: oklch(from red l c h))': {
      vars: {
        '--wash': `oklch(from ${tint} 0.962 min(c * 0.22, 0.027) h)`,
        '--deep': `oklch(from ${tint} 0.44 min(c, 0.13) h)`,
        '--ink': `oklch(from ${tint} 0.38 min(c, 0.1) h)`,
      },
    },
  },
})

export const wash = style([tinted, { background: 'var(--wash)', color: 'var(--ink)' }])

/** One a screen. Its main button is a `Button` of the category "onDeep". */
export const deep = style([
  tinted,
  { vars: { '--focus': colors.neutral0 }, background: 'var(--deep)', color: colors.neutral0 },
])

/** Toasts, tooltips, the bar for selected rows: what floats for a short while. */
export const dark = style({
  vars: { '--focus': colors.neutral0 },
  background: colors.neutral900,
  color: colors.neutral0,
  boxShadow: shadows.lg,
  // High-contrast colours take shadows away, and show this line.
  outline: `${borderWidths.default} solid transparent`,
})
