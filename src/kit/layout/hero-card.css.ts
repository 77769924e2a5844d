import { style } from '@vanilla-extract/css'
import { deep } from '~/kit/styles/surfaces.css'
import { borderWidths, mediaQueries, radii, shadows, spacings } from '~/kit/styles/tokens'

const onDesk = mediaQueries.tabletLandscape

export const hero = style([
  deep,
  {
    vars: { '--behind': 'var(--deep)' },
    position: 'relative',
    display: 'grid',
    padding: spacings.s8,
    borderRadius: radii.xl,
    boxShadow: shadows.md,
    '@media': { [onDesk]: { gridTemplateColumns: 'minmax(0, 1fr) 54%', minHeight: 312 } },
  },
])

export const picture = style({
  width: '100%',
  height: 168,
  objectFit: 'cover',
  objectPosition: '50% 72%',
  borderRadius: radii.lg,
  '@media': {
    [mediaQueries.tabletPortrait]: { height: 300 },
    // The words say how high the card is, however wide the picture gets.
    [onDesk]: { position: 'absolute', gridArea: '1 / 2 / 2 / 3', height: '100%' },
  },
})

export const badge = style({
  position: 'absolute',
  insetBlockStart: spacings.s20,
  insetInlineStart: spacings.s20,
  '@media': { [onDesk]: { insetBlockStart: spacings.s32, insetInlineStart: spacings.s32 } },
})

export const words = style({
  display: 'grid',
  gap: spacings.s8,
  alignContent: 'end',
  padding: `${spacings.s14} ${spacings.s12} ${spacings.s8}`,
  '@media': { [onDesk]: { gap: spacings.s12, padding: spacings.s24 } },
})

/** On a phone it stands on the lower edge of the picture. */
export const portrait = style({
  display: 'grid',
  width: 'fit-content',
  marginBlockStart: `calc(-1 * ${spacings.s64})`,
  borderRadius: radii.full,
  boxShadow: `0 0 0 ${borderWidths.fattest} var(--deep)`,
  zIndex: 1,
  '@media': { [onDesk]: { marginBlockStart: 0, boxShadow: 'none' } },
})

export const actions = style({
  display: 'flex',
  flexWrap: 'wrap',
  alignItems: 'center',
  gap: spacings.s16,
  marginBlockStart: spacings.s8,
})
