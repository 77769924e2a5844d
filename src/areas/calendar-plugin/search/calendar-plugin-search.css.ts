import { style } from '@vanilla-extract/css'
import { colors, radii, spacings } from '~/kit/styles/tokens'

export const search = style({ display: 'grid', gap: spacings.s16, padding: 'var(--edge)' })

/** The rows' words begin where the field does. */
export const results = style({ display: 'grid', gap: spacings.s16, marginInline: `calc(-1 * ${spacings.s12})` })
export const title = style({ paddingInline: spacings.s12 })
export const place = style({
  display: 'block',
  width: '100%',
  borderRadius: radii.lg,
  cursor: 'pointer',
  selectors: { '&:hover': { background: colors.neutral200 } },
})
