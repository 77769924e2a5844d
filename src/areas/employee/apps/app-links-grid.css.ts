import { style } from '@vanilla-extract/css'
import { card as surface } from '~/kit/styles/surfaces.css'
import { typographyCss } from '~/kit/styles/mixins'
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
export const words = style({ display: 'grid', gap: spacings.s2, minWidth: 0 })
export const description = style({ ...typographyCss('bodySm'), color: colors.neutral600 })
