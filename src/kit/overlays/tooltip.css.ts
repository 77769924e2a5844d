import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { colors, durations, fontWeights, radii, spacings } from '~/kit/styles/tokens'

export const tip = style({
  ...typographyCss('caption', { fontWeight: fontWeights.bold }),
  maxWidth: 'min(300px, calc(100vw - 16px))',
  padding: `${spacings.s8} ${spacings.s12}`,
  borderRadius: radii.sm,
  background: colors.neutral900,
  color: colors.neutral0,
  transition: `opacity ${durations.fast}`,
  selectors: { '&[data-entering], &[data-exiting]': { opacity: 0 } },
})

/** A square on its corner; half of it lies behind the tip. */
export const arrow = style({
  zIndex: -1,
  width: 10,
  height: 10,
  borderRadius: 2,
  background: colors.neutral900,
  selectors: {
    '&[data-placement=top]': { marginTop: -6, rotate: '45deg' },
    '&[data-placement=bottom]': { marginBottom: -6, rotate: '45deg' },
  },
})

export const text = style({ display: 'block' })

/** Only hears what happens to its content. */
export const aroundTrigger = style({ display: 'contents' })
