import { style } from '@vanilla-extract/css'
import { mediaQueries, spacings } from '~/kit/styles/tokens'

/** It reaches further down than its cards, so that there is always an empty spot to begin a band or to click on. */
export const pane = style({
  display: 'grid',
  alignContent: 'start',
  gridTemplateColumns: 'minmax(0, 1fr)',
  gap: spacings.s20,
  minWidth: 0,
  minHeight: '60dvh',
  paddingBlock: spacings.s4,
  userSelect: 'none',
})

const grid = style({ vars: { '--ring': 'none' }, minWidth: 0 })
export const hidden = style({ display: 'none' })
export const folders = style([
  grid,
  {
    vars: { '--menu-inset': spacings.s4, '--tick-inset': spacings.s4 },
    '@media': { [mediaQueries.hoverEnabled]: { vars: { '--menu-inset': spacings.s8, '--tick-inset': spacings.s8 } } },
  },
])
/** A tick takes the place of the folder's sign. */
export const tickedFolders = style([folders, { vars: { '--under-tick': '0' } }])
export const folderSkeleton = style({ height: 92, '@media': { [mediaQueries.hoverEnabled]: { height: 60 } } })

export const contents = style([grid, { vars: { '--menu-inset': `calc(-1 * ${spacings.s4})` } }])
