import { style } from '@vanilla-extract/css'
import { stack } from '~/kit/styles/arranging.css'
import { borderWidths, colors, radii, spacings } from '~/kit/styles/tokens'

export const banners = style([stack, { flex: 'none', padding: `${spacings.s8} var(--edge)` }])

export const names = style({ display: 'grid', gridTemplateColumns: 'repeat(2, minmax(0, 1fr))', gap: spacings.s12 })

/** As easy to hit as a button, in a line as high as the label's. */
export const besideLabel = style({ marginBlock: `calc(-1 * ${spacings.s12})` })

/** As high as all rows would be; those in sight lie in it. */
export const people = style({ position: 'relative' })
export const person = style({
  position: 'absolute',
  insetInline: 0,
  paddingBlock: spacings.s8,
  borderBottom: `${borderWidths.default} solid ${colors.neutral200}`,
})
export const problem = style({ color: colors.negative })
export const remove = style({
  display: 'grid',
  flex: 'none',
  placeItems: 'center',
  width: 44,
  height: 44,
  borderRadius: radii.md,
  color: colors.neutral700,
  cursor: 'pointer',
  selectors: { '&:hover': { background: colors.neutral200 } },
})
