import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { scrollSideways } from '~/kit/styles/arranging.css'
import { colors, radii, spacings } from '~/kit/styles/tokens'

export const pictures = style([scrollSideways])

export const tile = style({
  position: 'relative',
  flex: 'none',
  width: 104,
  height: 104,
  borderRadius: radii.md,
  overflow: 'hidden',
})
export const progress = style({ position: 'absolute', insetInline: spacings.s8, insetBlockEnd: spacings.s8 })
export const corner = style({
  position: 'absolute',
  insetBlockStart: 0,
  insetInlineEnd: 0,
  display: 'grid',
  placeItems: 'center',
  width: 44,
  height: 44,
  cursor: 'pointer',
})
export const sign = style({
  display: 'grid',
  placeItems: 'center',
  width: 28,
  height: 28,
  borderRadius: radii.full,
  background: `color-mix(in srgb, ${colors.neutral900} 72%, transparent)`,
  color: colors.neutral0,
})
/** Over all of the picture. */
export const retry = style({
  position: 'absolute',
  inset: 0,
  display: 'grid',
  placeContent: 'center',
  justifyItems: 'center',
  gap: spacings.s2,
  paddingBlockStart: spacings.s16,
  background: `color-mix(in srgb, ${colors.negativePale} 88%, transparent)`,
  color: colors.negative,
  cursor: 'pointer',
  ...typographyCss('caption'),
})
export const problem = style({
  position: 'absolute',
  insetInline: 0,
  insetBlockEnd: 0,
  padding: spacings.s4,
  background: colors.negativePale,
  color: colors.negative,
  ...typographyCss('caption'),
})

export const size = style({ ...typographyCss('caption'), color: colors.neutral600 })
export const wrong = style({ ...typographyCss('caption'), color: colors.negative })
