import { globalStyle, style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { borderWidths, colors, radii, spacings } from '~/kit/styles/tokens'

export const page = style({
  display: 'flex',
  flexWrap: 'wrap',
  justifyContent: 'center',
  gap: spacings.s24,
  padding: spacings.s24,
  '@media': { print: { display: 'block', padding: 0 } },
})

/** As a label of 62 by 100 mm. On paper each has a page of its own. */
export const badge = style({
  display: 'grid',
  justifyItems: 'center',
  alignContent: 'center',
  gap: spacings.s8,
  width: 372,
  minHeight: 600,
  padding: spacings.s24,
  borderRadius: radii.lg,
  background: 'white',
  boxShadow: `inset 0 0 0 ${borderWidths.default} ${colors.neutral300}`,
  color: 'black',
  fontSize: 20,
  textAlign: 'center',
  breakInside: 'avoid',
  '@media': { print: { marginInline: 'auto', boxShadow: 'none', selectors: {} } },
  selectors: { '& + &': { breakBefore: 'page' } },
})
export const photo = style({ width: 160, height: 160, objectFit: 'cover', borderRadius: radii.full })
export const name = style({ ...typographyCss('heading1'), fontSize: 38 })
export const until = style({ fontSize: 18 })
export const error = style({ padding: spacings.s24 })

/** Nothing else is on the page. */
globalStyle(`body:has(${page})`, { background: 'white' })
