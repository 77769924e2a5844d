/*
 * Styles for the reported post, the reasons and past decisions beneath it, and the rows of
 * reporters and posts.
 */
import { style } from '@vanilla-extract/css'
import { flatCard, tinted } from '~/kit/styles/surfaces.css'
import { colors, fontSizes, fontWeights, radii, spacings } from '~/kit/styles/tokens'

export const post = style([flatCard, tinted, { display: 'grid', gap: spacings.s14 }])

/** Below the title. */
export const state = style({ display: 'flex', marginBlockStart: spacings.s4 })

export const list = style({ display: 'grid', gap: spacings.s16 })
export const entry = style({ display: 'flex', alignItems: 'flex-start', gap: spacings.s12 })
/**
 * Without `minWidth: 0` a long word would keep this column from getting narrower than its content.
 */
export const words = style({ display: 'grid', gap: spacings.s2, minWidth: 0 })
export const reason = style({ fontWeight: fontWeights.bold })
/**
 * Breaks even a long unbroken string, such as a pasted address.
 */
export const remarks = style({ overflowWrap: 'anywhere' })
export const facts = style({ color: colors.neutral700, fontSize: fontSizes.bodySm })

export const reporter = style({ display: 'flex', alignItems: 'center', gap: spacings.s8, minWidth: 0 })

/**
 * Wider than its container by its own padding on both sides: the hover background reaches past the
 * edge, while the content stays in line with what is around it.
 */
export const row = style({
  display: 'grid',
  gridTemplateColumns: 'auto minmax(0, 1fr) auto',
  alignItems: 'center',
  gap: spacings.s12,
  width: `calc(100% + 2 * ${spacings.s8})`,
  marginInline: `calc(-1 * ${spacings.s8})`,
  minHeight: 64,
  padding: spacings.s8,
  borderRadius: radii.md,
  textAlign: 'start',
  cursor: 'pointer',
  selectors: { '&:hover': { background: colors.neutral100 } },
})
