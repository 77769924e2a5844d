import { style } from '@vanilla-extract/css'
import { mediaQueries, spacings } from '~/kit/styles/tokens'

export const page = style({
  vars: {
    '--preview-top': `calc(var(--covered-top, 0px) + ${spacings.s16})`,
    '--preview-height': `calc(100dvh - var(--covered-top, 0px) - ${spacings.s32})`,
  },
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  gap: spacings.s12,
  '@media': { [mediaQueries.tabletLandscape]: { gap: spacings.s16 } },
})
