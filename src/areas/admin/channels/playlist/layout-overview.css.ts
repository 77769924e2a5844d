import { style } from '@vanilla-extract/css'
import { stack, widerStack } from '~/kit/styles/arranging.css'
import { cardLink } from '~/kit/styles/surfaces.css'
import { cutOff, text } from '~/kit/styles/text.css'
import { borderWidths, colors, fontWeights, radii, spacings } from '~/kit/styles/tokens'

export const overview = widerStack
/** All of it shows at once, however tall the display is. */
export const drawing = style({ width: 'min(100%, 880px)', marginInline: 'auto' })

export const box = style({
  position: 'absolute',
  inset: 0,
  display: 'grid',
  placeItems: 'center',
  padding: spacings.s4,
  selectors: {
    '&:hover, &:focus-visible': { boxShadow: `inset 0 0 0 ${borderWidths.fattest} ${colors.brand1}`, outline: 'none' },
  },
})
export const picture = style({
  position: 'absolute',
  inset: 0,
  width: '100%',
  height: '100%',
  objectFit: 'cover',
})
export const boxName = style([
  cutOff,
  text.bodySm,
  {
    maxWidth: '100%',
    padding: `${spacings.s4} ${spacings.s12}`,
    borderRadius: radii.full,
    background: colors.neutral0,
    color: colors.neutral800,
    fontWeight: fontWeights.bold,
  },
])

export const zones = style([stack, { margin: 0, padding: 0, listStyle: 'none' }])
export const row = style({
  position: 'relative',
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s12,
  minHeight: 64,
  padding: `${spacings.s8} ${spacings.s12}`,
  borderRadius: radii.lg,
  background: colors.neutral0,
  boxShadow: `inset 0 0 0 ${borderWidths.default} ${colors.neutral200}`,
})
export const words = style({ flex: 1, display: 'grid', minWidth: 0 })
export const name = style([cardLink, { justifySelf: 'start', fontWeight: fontWeights.bold }])
export const fill = style([cutOff, text.bodySm, { color: colors.neutral600 }])
export const boxMenu = style({ position: 'absolute', insetBlockStart: spacings.s8, insetInlineEnd: spacings.s8 })
/** Above the link that takes the whole row. */
export const menu = style({ position: 'relative' })
