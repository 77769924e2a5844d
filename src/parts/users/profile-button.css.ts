import { style } from '@vanilla-extract/css'
import { tinted } from '~/kit/styles/surfaces.css'
import { colors, radii } from '~/kit/styles/tokens'

export const face = style({
  display: 'grid',
  placeItems: 'center',
  flex: 'none',
  width: 44,
  height: 44,
  borderRadius: radii.full,
})

export const ground = style({ display: 'grid', flex: 'none' })
export const painted = style([tinted, { selectors: { '&&': { background: 'var(--deep)', color: colors.neutral0 } } }])
