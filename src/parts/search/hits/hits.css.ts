import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { colors, radii, spacings } from '~/kit/styles/tokens'

export const withIcon = style({ display: 'inline-flex', alignItems: 'center', gap: spacings.s4 })

export const preview = style({
  display: 'grid',
  alignContent: 'start',
  gap: spacings.s16,
  minWidth: 0,
  padding: spacings.s16,
})
export const picture = style({ height: 150, borderRadius: radii.lg })
export const header = style({
  display: 'grid',
  gridTemplateColumns: '1fr auto',
  alignItems: 'center',
  gap: `${spacings.s4} ${spacings.s8}`,
})
export const title = style({
  ...typographyCss('heading6'),
  minWidth: 0,
  overflowWrap: 'anywhere',
  color: colors.neutral900,
  selectors: { 'a&:hover, button&:hover': { textDecoration: 'underline' } },
  textAlign: 'start',
})
export const caption = style({ ...typographyCss('bodySm'), gridColumn: '1 / -1', color: colors.neutral700 })
export const tags = style({ display: 'flex', flexWrap: 'wrap', gap: spacings.s8 })
export const fields = style({ display: 'grid', gap: spacings.s12 })
export const field = style({ display: 'grid', minWidth: 0 })
export const label = style({ ...typographyCss('caption'), color: colors.neutral600 })
export const value = style({ ...typographyCss('bodySm'), minWidth: 0, color: colors.neutral900 })
export const pictureLink = style({ display: 'block', minWidth: 0, cursor: 'pointer', textAlign: 'start' })
export const headline = style({ minWidth: 0 })
