import { style } from '@vanilla-extract/css'
import { pageName } from '~/kit/layout/page-name.css'
import { mediaQueries, spacings } from '~/kit/styles/tokens'

/** Fills the window, so that a plan can. */
export const frame = style({
  display: 'flex',
  flexDirection: 'column',
  gap: spacings.s12,
  minWidth: 0,
  minHeight: `calc(var(--page-height, 100dvh) - ${spacings.s12})`,
  marginBlockEnd: `calc(${spacings.s12} - ${spacings.s40})`,
  '@media': {
    [mediaQueries.tabletLandscape]: {
      minHeight: `calc(var(--page-height, 100dvh) - ${spacings.s16} - ${spacings.s12})`,
    },
  },
})

/** Name and tabs share a line where they can, so that the page has the height to itself. */
export const top = style({
  display: 'flex',
  flexWrap: 'wrap',
  alignItems: 'center',
  gap: `0 ${spacings.s16}`,
  minHeight: 52,
  '@media': { [mediaQueries.tabletLandscape]: { columnGap: spacings.s24 } },
})
export const name = style([pageName, { flex: 'none' }])
export const kinds = style({ flex: '1 1 auto', minWidth: 0 })
