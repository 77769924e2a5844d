import { style } from '@vanilla-extract/css'
import { textEllipsis, typographyCss } from '~/kit/styles/mixins'
import { mediaQueries, radii, spacings } from '~/kit/styles/tokens'

export const home = style({
  display: 'flex',
  alignItems: 'center',
  flex: 'none',
  minWidth: 44,
  maxWidth: '50%',
  minHeight: 44,
  marginInlineEnd: 'auto',
  borderRadius: radii.sm,
  '@media': { [mediaQueries.tabletLandscape]: { marginInlineEnd: spacings.s20 } },
})

/** The organisation may make it larger or smaller, but the bar keeps its height. */
export const logo = style({
  height: 'calc(32px * var(--scale, 1))',
  maxHeight: 56,
  maxWidth: '100%',
  objectFit: 'contain',
})

export const name = style({ ...typographyCss('heading5'), ...textEllipsis() })
