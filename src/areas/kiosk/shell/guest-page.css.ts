import { style } from '@vanilla-extract/css'
import { deep } from '~/kit/styles/surfaces.css'
import { mediaQueries, radii, shadows, spacings } from '~/kit/styles/tokens'

const onDesk = mediaQueries.tabletLandscape

export const columns = style({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  gap: spacings.s16,
  alignItems: 'start',
  width: '100%',
  maxWidth: 560,
  marginInline: 'auto',
  paddingBlockStart: spacings.s12,
  '@media': {
    [onDesk]: {
      gap: spacings.s24,
      selectors: {
        '&:has(> :nth-child(2))': { gridTemplateColumns: 'repeat(2, minmax(0, 1fr))', maxWidth: 1040 },
      },
    },
  },
})

export const logo = style({ display: 'flex', justifyContent: 'center', paddingBlockStart: spacings.s12 })

export const main = style([
  deep,
  {
    display: 'grid',
    gridTemplateColumns: 'minmax(0, 1fr)',
    gap: spacings.s8,
    padding: spacings.s24,
    borderRadius: radii.xl,
    boxShadow: shadows.md,
    overflowWrap: 'anywhere',
  },
])

export const actions = style({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr)',
  gap: spacings.s12,
  marginBlockStart: spacings.s16,
})

/** Darker than the block, and not only a shadow on it: the text has to stay readable whatever lies below. */
export const otherWay = style({
  selectors: { '&&': { background: 'color-mix(in oklab, var(--deep) 70%, black)' } },
})

export const rest = style({ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: spacings.s16 })
