import { style } from '@vanilla-extract/css'
import { borderWidths, colors, spacings } from '~/kit/styles/tokens'

export const table = style({ position: 'relative', listStyle: 'none', margin: 0, padding: 0 })

export const row = style({
  position: 'absolute',
  insetInline: 0,
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr) auto',
  alignItems: 'start',
  gap: spacings.s8,
  paddingBlock: spacings.s12,
  borderBottom: `${borderWidths.default} solid ${colors.neutral200}`,
})

/** Beside each other where there is room. */
export const fields = style({ display: 'flex', flexWrap: 'wrap', alignItems: 'start', gap: spacings.s8 })
/** The first one says who it is, and is the longest. */
export const field = style({ flex: '1 1 12rem', minWidth: 0, selectors: { '&:first-child': { flex: '2 1 16rem' } } })

export const details = style({ gridColumn: '1 / -1', color: colors.neutral600, overflowWrap: 'anywhere' })
