import { keyframes, style } from '@vanilla-extract/css'
import { colors, durations, radii, spacings } from '~/kit/styles/tokens'

const stepBack = keyframes({ to: { opacity: 0.55 } })

/**
 * The old rows step back while new ones are on their way, but not for answers that come at once. A transition would
 * do the same, and make long lists be painted anew with every scroll.
 */
export const rows = style({
  selectors: { '&[aria-busy=true]': { animation: `${stepBack} ${durations.normal} 250ms forwards` } },
})

export const notice = style({
  display: 'flex',
  flexWrap: 'wrap',
  alignItems: 'center',
  justifyContent: 'space-between',
  gap: `${spacings.s8} ${spacings.s16}`,
  marginBlock: spacings.s8,
  paddingBlock: spacings.s8,
  paddingInline: `${spacings.s16} ${spacings.s8}`,
  borderRadius: radii.lg,
  background: colors.negativePale,
  color: colors.negative,
})
