import { style } from '@vanilla-extract/css'
import { chequers } from '~/kit/fields/color-field.css'
import { flatCard } from '~/kit/styles/surfaces.css'
import { softOnGrey, text } from '~/kit/styles/text.css'
import { borderWidths, colors, mediaQueries, radii, spacings } from '~/kit/styles/tokens'

/** Says which theme all below is about. */
export const levels = style({ maxWidth: 424 })

/** What comes is higher than the window, and would push out of it what stands below. */
export const loading = style({ minHeight: '100dvh' })

/** There are four, so they stand two by two. */
export const statuses = style({
  display: 'grid',
  gap: spacings.s16,
  '@media': { [mediaQueries.tabletPortrait]: { gridTemplateColumns: 'repeat(2, minmax(0, 1fr))' } },
})

export const cards = style({
  display: 'grid',
  gridTemplateColumns: 'repeat(auto-fill, minmax(min(100%, 312px), 1fr))',
  gap: spacings.s12,
})

export const card = style([
  flatCard,
  {
    display: 'grid',
    gridTemplateColumns: 'auto minmax(0, 1fr) auto',
    alignItems: 'center',
    gap: spacings.s12,
    padding: spacings.s8,
  },
])

/** A piece of a plan, with a place of this kind in the middle. */
export const sample = style({
  position: 'relative',
  display: 'grid',
  placeItems: 'center',
  width: 96,
  height: 80,
  overflow: 'hidden',
  borderRadius: radii.md,
  background: colors.neutral0,
})
export const photo = style({ position: 'absolute', inset: 0, width: '100%', height: '100%', objectFit: 'cover' })
export const place = style({
  position: 'relative',
  display: 'grid',
  placeItems: 'center',
  width: 64,
  height: 48,
  borderRadius: radii.sm,
  color: colors.neutral900,
  background: `linear-gradient(var(--fill), var(--fill)), ${colors.neutral0}`,
  boxShadow: `inset 0 0 0 ${borderWidths.default} color-mix(in srgb, ${colors.brand3} 18%, transparent)`,
  selectors: {
    // In a corner, so that the photo can be seen.
    [`${photo} + &`]: { placeSelf: 'end', width: 40, height: 32, margin: spacings.s4 },
  },
})

export const words = style({ display: 'grid', gap: spacings.s4, minWidth: 0 })
export const cardName = style([text.heading8, { overflowWrap: 'anywhere' }])
export const fact = style([text.bodySm, softOnGrey])
export const cardActions = style({ display: 'flex' })

export const dots = style({ display: 'flex', gap: spacings.s4 })
export const dot = style({
  width: 16,
  height: 16,
  borderRadius: radii.full,
  background: `linear-gradient(var(--fill), var(--fill)), ${chequers}`,
})

export const layers = style({ display: 'grid' })
export const layer = style({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr) 88px',
  alignItems: 'center',
  gap: `${spacings.s8} ${spacings.s16}`,
  paddingBlock: spacings.s12,
  scrollMarginBlockEnd: spacings.s96,
  borderBlockEnd: `${borderWidths.default} solid ${colors.neutral200}`,
  selectors: { '&:last-child': { borderBlockEnd: 'none' } },
  '@media': { [mediaQueries.tabletPortrait]: { gridTemplateColumns: 'minmax(0, 1fr) 216px 88px' } },
})
export const layerName = style({
  gridColumn: '1 / -1',
  '@media': { [mediaQueries.tabletPortrait]: { gridColumn: 'auto' } },
})
export const layerActions = style({ display: 'flex', justifyContent: 'flex-end' })
