import { style, styleVariants } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { cutOffAfterTwo } from '~/kit/styles/text.css'
import { colors, fontWeights, radii, spacings } from '~/kit/styles/tokens'

const row = style({
  position: 'relative',
  display: 'flex',
  alignItems: 'center',
  width: '100%',
  minWidth: 0,
  borderRadius: radii.md,
  textAlign: 'start',
})

export const size = styleVariants({
  /** For the cell of a table, which has room around it already. */
  cell: [row, { gap: spacings.s12, minHeight: 44 }],
  small: [row, { gap: spacings.s12, minHeight: 48, padding: `${spacings.s4} ${spacings.s8}` }],
  medium: [row, { gap: spacings.s12, minHeight: 64, padding: spacings.s8 }],
})

export const pressable = style({ cursor: 'pointer', selectors: { '&:hover': { background: colors.neutral200 } } })
export const focused = style({ background: colors.neutral200 })

export const words = style({ display: 'grid', flex: 1, minWidth: 0 })
export const title = style([cutOffAfterTwo, { color: colors.neutral900, fontWeight: fontWeights.bold }])
export const subtitle = style([cutOffAfterTwo, { ...typographyCss('bodySm'), color: colors.neutral700 }])
export const person = style({ position: 'relative', display: 'block', minWidth: 0 })
