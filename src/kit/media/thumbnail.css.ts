import { style } from '@vanilla-extract/css'
import { tinted } from '~/kit/styles/surfaces.css'
import { borderWidths, colors, radii } from '~/kit/styles/tokens'

export const thumbnail = style({
  flex: 'none',
  width: 'var(--size)',
  height: 'var(--size)',
  objectFit: 'cover',
  background: colors.neutral200,
})

export const smallCorner = style({ borderRadius: radii.sm })
export const corner = style({ borderRadius: radii.md })
export const largeCorner = style({ borderRadius: radii.lg })

export const iconGround = style([
  tinted,
  { display: 'inline-grid', placeItems: 'center', background: 'var(--wash)', color: 'var(--ink)' },
])

export const screen = style({
  display: 'block',
  flex: 'none',
  width: 88,
  height: 52,
  margin: 3,
  borderRadius: radii.sm,
  objectFit: 'cover',
  background: colors.neutral900,
  boxShadow: `0 0 0 ${borderWidths.fatter} ${colors.neutral900}`,
})

export const off = style({ filter: 'grayscale(1) brightness(0.45)' })
