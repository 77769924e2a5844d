import { style } from '@vanilla-extract/css'
import { pageName } from '~/kit/layout/page-name.css'
import { scrollSideways } from '~/kit/styles/arranging.css'
import { typographyCss } from '~/kit/styles/mixins'
import { card } from '~/kit/styles/surfaces.css'
import { colors, fontSizes, mediaQueries, spacings } from '~/kit/styles/tokens'

export const top = style({
  display: 'flex',
  flexWrap: 'wrap',
  alignItems: 'center',
  gap: spacings.s8,
  minHeight: 56,
})
export const name = style([pageName, { flex: 1, minWidth: 0 }])

/** The large button has a line to itself on a phone. */
export const invite = style({
  order: 1,
  flex: '1 0 100%',
  '@media': { [mediaQueries.tabletPortrait]: { order: 0, flex: 'none' } },
})

/** On a phone, one line above those who come. */
export const countCard = style([
  card,
  {
    paddingBlock: spacings.s12,
    '@media': { [mediaQueries.tabletPortrait]: { paddingBlock: spacings.s20 } },
  },
])
export const counts = style([
  scrollSideways,
  {
    gap: spacings.s16,
    whiteSpace: 'nowrap',
    '@media': {
      [mediaQueries.tabletPortrait]: {
        display: 'grid',
        gridTemplateColumns: 'repeat(5, minmax(0, 1fr))',
        gap: spacings.s8,
        whiteSpace: 'normal',
      },
    },
  },
])
/** The number stands before its name, or above it. Screen readers say the name first. */
export const count = style({
  display: 'flex',
  flexDirection: 'row-reverse',
  alignItems: 'baseline',
  gap: spacings.s4,
  flex: 'none',
  '@media': {
    [mediaQueries.tabletPortrait]: {
      flexDirection: 'column-reverse',
      alignItems: 'stretch',
      justifyContent: 'flex-end',
      gap: 0,
    },
  },
})
export const countName = style({
  color: colors.neutral700,
  fontSize: fontSizes.bodySm,
  overflowWrap: 'break-word',
})
export const number = style({
  ...typographyCss('heading5'),
  fontVariantNumeric: 'tabular-nums',
  '@media': { [mediaQueries.tabletPortrait]: typographyCss('heading3') },
})
