import { style } from '@vanilla-extract/css'
import { buttonResetCss, typographyCss } from '~/kit/styles/mixins'
import { colors, fontWeights, radii, spacings } from '~/kit/styles/tokens'

export const mention = style({
  // A finger needs all of the line.
  paddingBlock: spacings.s4,
  color: `var(--link, ${colors.brand1})`,
  fontWeight: fontWeights.bold,
  // As in `viewer.css.ts`.
  unicodeBidi: 'plaintext',
  selectors: { '&:hover': { textDecoration: 'underline' } },
})

/** Set like the words around it. */
export const unlinked = style({
  selectors: {
    '&&': {
      ...buttonResetCss(),
      display: 'inline',
      color: colors.neutral900,
      font: 'inherit',
      fontWeight: fontWeights.bold,
      unicodeBidi: 'plaintext',
      textAlign: 'inherit',
      whiteSpace: 'inherit',
      overflowWrap: 'inherit',
    },
  },
})

/* The card. It lies `s8` inside its popover. */

export const picture = style({ height: 120, borderRadius: radii.md })
export const cover = style({ display: 'block', width: '100%', height: 120, borderRadius: radii.md, objectFit: 'cover' })
export const words = style({ display: 'grid', justifyItems: 'start', gap: spacings.s8, padding: spacings.s12 })
export const title = style({ ...typographyCss('heading5'), overflowWrap: 'anywhere' })
/** A finger needs more than the line. */
export const titleButton = style([
  title,
  { minHeight: 44, marginBlock: `calc(-1 * ${spacings.s8})`, cursor: 'pointer', textAlign: 'start' },
])
export const titleLink = style({ selectors: { '&:hover': { textDecoration: 'underline' } } })
export const subtitle = style({ ...typographyCss('bodySm'), color: colors.neutral700 })
export const detail = style({
  ...typographyCss('bodySm'),
  display: 'flex',
  flexWrap: 'wrap',
  alignItems: 'center',
  gap: spacings.s8,
  color: colors.neutral700,
})
export const dated = style({ position: 'relative' })
export const date = style({ position: 'absolute', insetInlineStart: spacings.s8, insetBlockEnd: spacings.s8 })
export const spaceTop = style({
  display: 'flex',
  alignItems: 'center',
  justifyContent: 'space-between',
  gap: spacings.s12,
  width: '100%',
})
export const available = style({ ...typographyCss('bodySm'), color: colors.positive, fontWeight: fontWeights.bold })
