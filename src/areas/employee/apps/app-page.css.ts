import { style } from '@vanilla-extract/css'
import { card } from '~/kit/styles/surfaces.css'
import { colors, mediaQueries, radii, spacings } from '~/kit/styles/tokens'

/** Fills what the bars of the frame leave. */
export const page = style({
  display: 'grid',
  gridTemplateRows: 'auto minmax(0, 1fr)',
  height: 'calc(var(--page-height, 100dvh) - var(--page-bottom, 0px))',
  minHeight: 320,
  padding: `0 ${spacings.s8} ${spacings.s8}`,
  '@media': { [mediaQueries.tabletLandscape]: { padding: `${spacings.s8} ${spacings.s40} ${spacings.s24}` } },
})
export const top = style({ display: 'flex', alignItems: 'center', gap: spacings.s8, minHeight: 56, minWidth: 0 })
export const name = style({ flex: 1, minWidth: 0, overflow: 'hidden', textOverflow: 'ellipsis', whiteSpace: 'nowrap' })
export const frame = style([
  card,
  { width: '100%', height: '100%', border: 0, padding: 0, borderRadius: radii.xl, background: colors.neutral0 },
])
