import { style } from '@vanilla-extract/css'
import { mediaQueries, spacings } from '~/kit/styles/tokens'

const barHeight = '72px'

export const frame = style({ vars: { '--page-height': `calc(100dvh - ${barHeight})` } })

/** Runs on into the coloured band with which the pages below it begin. */
export const bar = style({
  display: 'flex',
  alignItems: 'center',
  justifyContent: 'space-between',
  gap: spacings.s8,
  height: barHeight,
  paddingInline: spacings.s12,
  background: 'var(--wash)',
  '@media': {
    [mediaQueries.tabletLandscape]: { paddingInline: `max(${spacings.s40}, calc((100% - 1280px) / 2))` },
  },
})
export const search = style({ flex: 1, minWidth: 0, maxWidth: 560 })
