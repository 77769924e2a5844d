import { style, styleVariants } from '@vanilla-extract/css'
import { colors, fontSizes, radii, spacings } from '~/kit/styles/tokens'

export const banner = style({
  display: 'flex',
  alignItems: 'baseline',
  gap: spacings.s12,
  padding: `${spacings.s12} ${spacings.s14}`,
  borderRadius: radii.md,
  fontSize: fontSizes.bodySm,
  textAlign: 'start',
})

const ground = (color: string) => ({
  background: `color-mix(in oklab, ${color} 8%, ${colors.neutral0})`,
  color: `color-mix(in oklab, ${color} 76%, ${colors.brand3})`,
})

export const type = styleVariants({
  info: { background: colors.brandPale, color: colors.brand2 },
  positive: ground(colors.positive),
  warning: ground(colors.warning),
  negative: ground(colors.negative),
})

/** Level with the first line. */
export const icon = style({ flex: 'none', marginBlock: '-0.3em', translate: '0 0.3em' })

/** What can be done stands at the end, or below the message where it doesn't fit beside it. */
export const body = style({
  display: 'flex',
  flexWrap: 'wrap',
  alignItems: 'baseline',
  gap: `${spacings.s8} ${spacings.s12}`,
  flex: 1,
  minWidth: 0,
})

export const message = style({ flex: '1 1 220px' })
