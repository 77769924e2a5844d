import { style } from '@vanilla-extract/css'
import { borderWidths, colors, durations, fontWeights, spacings } from '~/kit/styles/tokens'
import { panel as entryPanel } from './list-entry.css'

/** For the panel: the list scrolls in it, and what stands above stays in sight. */
export const panel = style([
  entryPanel,
  { selectors: { '&&': { display: 'flex', flexDirection: 'column', overflow: 'hidden' } } },
])
export const suggestions = style({ display: 'contents' })
export const list = style({
  display: 'flex',
  flexDirection: 'column',
  flex: 1,
  minHeight: 0,
  overflowY: 'auto',
  overscrollBehavior: 'contain',
})

/** However long the list is, this is at hand, and in a sheet it never moves. */
export const below = style({
  position: 'sticky',
  bottom: 0,
  marginBlockStart: 'auto',
  background: colors.neutral0,
  selectors: { '* + &': { borderTop: `${borderWidths.default} solid ${colors.neutral200}` } },
})

/** What can be done here besides choosing. */
export const action = style({ color: colors.brand1, fontWeight: fontWeights.bold })
export const match = style({ color: colors.brand1 })
export const message = style({
  padding: `${spacings.s12} ${spacings.s16}`,
  color: colors.neutral700,
})

/** Hits for an earlier text, until the new ones are there. */
export const outdated = style({ opacity: 0.6, transition: `opacity ${durations.normal}` })
