import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { colors, radii } from '~/kit/styles/tokens'

/** As high as the picture of most cameras, so that nothing moves when it comes. */
export const view = style({
  position: 'relative',
  display: 'grid',
  placeItems: 'center',
  aspectRatio: '4 / 3',
  width: 'min(100%, 80dvh)',
  marginInline: 'auto',
  overflow: 'hidden',
  borderRadius: radii.lg,
  background: colors.neutral900,
  color: colors.neutral0,
})

export const picture = style({ position: 'absolute', inset: 0, width: '100%', height: '100%', objectFit: 'contain' })
export const mirrored = style({ transform: 'scaleX(-1)' })

export const countdown = style({
  ...typographyCss('heading1'),
  position: 'relative',
  display: 'grid',
  placeItems: 'center',
  width: 120,
  height: 120,
  borderRadius: radii.full,
  background: `color-mix(in srgb, ${colors.neutral900} 64%, transparent)`,
  color: colors.neutral0,
  fontSize: '4rem',
})
