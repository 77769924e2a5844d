import { style } from '@vanilla-extract/css'
import { textEllipsis } from '~/kit/styles/mixins'
import { colors, fontWeights, radii, spacings } from '~/kit/styles/tokens'

/** Its icons stand in line with what is below, though their buttons are larger. */
export const bar = style({
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s4,
  minWidth: 0,
  marginInlineStart: `calc(-1 * ${spacings.s12})`,
})

export const place = style({
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s8,
  minWidth: 0,
  minHeight: 44,
  paddingInline: spacings.s12,
  borderRadius: radii.full,
  color: colors.neutral900,
  fontWeight: fontWeights.bold,
  cursor: 'pointer',
  selectors: { '&[data-hovered], &[aria-expanded=true]': { background: colors.neutral200 } },
})

export const name = style(textEllipsis())
