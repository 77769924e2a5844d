import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { card as surface } from '~/kit/styles/surfaces.css'
import { colors, spacings } from '~/kit/styles/tokens'

export const card = style([
  surface,
  {
    position: 'relative',
    display: 'grid',
    gridTemplateColumns: 'auto minmax(0, 1fr)',
    alignItems: 'center',
    gap: spacings.s16,
    height: '100%',
    padding: spacings.s16,
  },
])
export const words = style({ ...typographyCss('bodySm'), display: 'grid', minWidth: 0 })
export const place = style({ color: colors.neutral600 })
