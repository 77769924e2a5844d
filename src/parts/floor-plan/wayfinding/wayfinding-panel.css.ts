import { style } from '@vanilla-extract/css'
import { colors, fontSizes, fontWeights, mediaQueries, radii, spacings } from '~/kit/styles/tokens'

const desk = mediaQueries.tabletPortrait

/** Above the plan: two fields below each other and below the floors on a phone, all in one row with them on a desk. */
export const panel = style({
  order: 2,
  flex: '1 0 100%',
  display: 'flex',
  flexWrap: 'wrap',
  alignItems: 'center',
  gap: spacings.s8,
  minWidth: 0,
  '@media': { [desk]: { display: 'contents' } },
})

export const ends = style({
  flex: '4 1 0',
  display: 'grid',
  gap: spacings.s8,
  minWidth: 0,
  '@media': { [desk]: { gridTemplateColumns: '1fr 1fr', gap: spacings.s12, minWidth: 360, maxWidth: 760 } },
})

export const end = style({ minWidth: 0 })

/** Says which end it is, also once a place stands there. */
export const mark = style({ color: colors.neutral600, fontSize: fontSizes.bodySm, whiteSpace: 'nowrap' })

export const stairs = style({ gap: spacings.s12, whiteSpace: 'nowrap' })

export const answer = style({ order: 3, flexBasis: '100%', selectors: { '&:empty': { display: 'none' } } })

export const leg = style({
  display: 'flex',
  alignItems: 'center',
  justifyContent: 'space-between',
  gap: spacings.s12,
  paddingBlock: spacings.s8,
  paddingInline: `${spacings.s16} ${spacings.s8}`,
  borderRadius: radii.lg,
  background: colors.neutral0,
  '@media': { [desk]: { width: 'fit-content' } },
})

export const message = style({ margin: 0, fontWeight: fontWeights.bold })
