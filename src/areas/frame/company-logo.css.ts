import { style } from '@vanilla-extract/css'
import { textEllipsis, typographyCss } from '~/kit/styles/mixins'
import { colors, radii, spacings } from '~/kit/styles/tokens'

export const logo = style({ height: 32, maxWidth: '100%', objectFit: 'contain', objectPosition: 'left' })

export const name = style({ display: 'flex', alignItems: 'center', gap: spacings.s10, minWidth: 0 })

export const initial = style({
  ...typographyCss('heading4'),
  display: 'grid',
  placeItems: 'center',
  flex: 'none',
  width: 32,
  height: 32,
  borderRadius: radii.md,
  background: colors.brand1,
  color: colors.neutral0,
})

export const word = style({ ...typographyCss('heading5'), ...textEllipsis() })
