/*
 * Puts a padded, rounded block on the deep surface and sets two custom properties for what it
 * holds.
 */
import { style } from '@vanilla-extract/css'
import { deep } from '~/kit/styles/surfaces.css'
import { radii, spacings } from '~/kit/styles/tokens'

export const deepBlock = style([
  deep,
  { vars: { '--tint': '#3f8c6d', '--behind': 'var(--deep)' }, padding: spacings.s16, borderRadius: radii.lg },
])
