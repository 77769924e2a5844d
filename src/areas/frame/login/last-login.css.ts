import { style } from '@vanilla-extract/css'
import { deep } from '~/kit/styles/surfaces.css'
import { borderWidths, mediaQueries, radii, shadows, spacings } from '~/kit/styles/tokens'

const onDesk = mediaQueries.tabletLandscape

export const block = style([deep, { padding: spacings.s8, borderRadius: radii.xl, boxShadow: shadows.md }])

export const scene = style({
  height: 128,
  '@media': { [mediaQueries.tabletPortrait]: { height: 220 }, [onDesk]: { height: 400 } },
})

export const words = style({
  display: 'grid',
  gap: spacings.s16,
  padding: `0 ${spacings.s12} ${spacings.s12}`,
  '@media': {
    [onDesk]: { gridTemplateColumns: 'minmax(0, 1fr) auto', alignItems: 'end', paddingBlockStart: spacings.s14 },
  },
})

/** The portrait stands on the lower edge of the picture. */
export const person = style({
  display: 'flex',
  alignItems: 'end',
  gap: spacings.s12,
  marginBlockStart: -22,
  '@media': { [onDesk]: { marginBlockStart: -42 } },
})

export const portrait = style({
  flex: 'none',
  borderRadius: radii.full,
  boxShadow: `0 0 0 ${borderWidths.fattest} var(--deep)`,
  zIndex: 1,
})

export const names = style({ minWidth: 0, paddingBlockStart: 28 })
