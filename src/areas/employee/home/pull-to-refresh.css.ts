import { style } from '@vanilla-extract/css'
import { colors, durations, mediaQueries, radii, shadows, spacings } from '~/kit/styles/tokens'

export const page = style({
  position: 'relative',
  paddingBlockStart: spacings.s12,
  transition: `translate ${durations.normal}`,
  '@media': { [mediaQueries.tabletLandscape]: { paddingBlockStart: 0 } },
  selectors: {
    // It keeps to the finger.
    '&[data-pulled]': { translate: '0 var(--pulled)', transition: 'none' },
    '&[data-refreshing]': { translate: `0 ${spacings.s56}` },
  },
})

export const sign = style({
  position: 'absolute',
  insetBlockStart: `calc(-1 * ${spacings.s48})`,
  insetInlineStart: `calc(50% - ${spacings.s20})`,
  display: 'grid',
  placeItems: 'center',
  width: 40,
  height: 40,
  borderRadius: radii.full,
  background: colors.neutral0,
  color: colors.brand1,
  boxShadow: shadows.md,
  opacity: 0,
  selectors: {
    [`${page}:is([data-pulled], [data-refreshing]) > &`]: { opacity: 1 },
  },
})
