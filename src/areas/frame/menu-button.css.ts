import { style } from '@vanilla-extract/css'
import { colors, mediaQueries, spacings } from '~/kit/styles/tokens'

/** Comes from the side on which the button is. */
export const drawer = style({
  selectors: { '&&': { background: `var(--navigation-ground, ${colors.neutral0})` } },
  '@media': {
    [mediaQueries.tabletPortrait]: {
      selectors: {
        '&&': { alignSelf: 'start' },
        '&&[data-entering], &&[data-exiting]': { translate: `calc(-100% - ${spacings.s24})` },
        '[dir=rtl] &&[data-entering], [dir=rtl] &&[data-exiting]': { translate: `calc(100% + ${spacings.s24})` },
      },
    },
  },
})
