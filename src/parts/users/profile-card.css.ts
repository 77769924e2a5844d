import { style } from '@vanilla-extract/css'
import { textEllipsis, typographyCss } from '~/kit/styles/mixins'
import { colors, fontWeights, mediaQueries, radii, spacings } from '~/kit/styles/tokens'

/** In line with the entries below. */
const inset = {
  padding: `${spacings.s12} ${spacings.s16}`,
  '@media': { [mediaQueries.tabletPortrait]: { padding: spacings.s12 } },
}

export const panel = style({ '@media': { [mediaQueries.tabletPortrait]: { width: 288 } } })

export const person = style({
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s12,
  ...inset,
  borderRadius: radii.md,
  fontSize: typographyCss('bodySm').fontSize,
})
export const words = style({ minWidth: 0 })
export const name = style({ ...typographyCss('heading6'), ...textEllipsis() })

export const place = style({
  ...typographyCss('caption'),
  ...inset,
  color: colors.neutral600,
  overflowWrap: 'anywhere',
})

export const action = style({
  width: '100%',
  fontWeight: fontWeights.medium,
  selectors: { '&[data-hovered]': { background: colors.neutral200 } },
})
