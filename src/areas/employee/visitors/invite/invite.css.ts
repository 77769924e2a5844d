import { style } from '@vanilla-extract/css'
import { borderWidths, colors, spacings } from '~/kit/styles/tokens'

export const names = style({ display: 'grid', gridTemplateColumns: 'repeat(2, minmax(0, 1fr))', gap: spacings.s12 })

/** As high as all rows would be; those in sight lie in it. */
export const people = style({ position: 'relative' })
export const person = style({
  position: 'absolute',
  insetInline: 0,
  paddingBlock: spacings.s8,
  borderBottom: `${borderWidths.default} solid ${colors.neutral200}`,
})
export const problem = style({ color: colors.negative })
