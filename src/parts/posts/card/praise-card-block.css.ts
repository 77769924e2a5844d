import { style } from '@vanilla-extract/css'
import { wash } from '~/kit/styles/surfaces.css'
import { typographyCss } from '~/kit/styles/mixins'
import { borderWidths, radii, spacings } from '~/kit/styles/tokens'

export const block = style([
  wash,
  {
    display: 'grid',
    justifyItems: 'center',
    gap: spacings.s8,
    padding: `${spacings.s20} ${spacings.s16}`,
    borderRadius: radii.lg,
    textAlign: 'center',
  },
])

export const faces = style({ position: 'relative', display: 'inline-flex', marginBlockEnd: spacings.s4 })
export const face = style({
  boxShadow: `0 0 0 ${borderWidths.fatter} var(--wash)`,
  selectors: { '& + &': { marginInlineStart: `calc(-1 * ${spacings.s16})` } },
})
export const badge = style({
  position: 'absolute',
  insetBlockEnd: `calc(-1 * ${spacings.s8})`,
  insetInlineEnd: `calc(-1 * ${spacings.s14})`,
})

export const heading = style({ ...typographyCss('heading4') })
export const names = style({ ...typographyCss('bodyMd'), overflowWrap: 'anywhere' })
