import { style } from '@vanilla-extract/css'
import { pageName } from '~/kit/layout/page-name.css'
import { typographyCss } from '~/kit/styles/mixins'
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

/** On a phone, each is as wide as its longest word, and the last ones may stand below. */
export const counts = style({
  display: 'flex',
  flexWrap: 'wrap',
  gap: spacings.s8,
  textAlign: 'center',
  '@media': {
    [mediaQueries.tabletPortrait]: {
      display: 'grid',
      gridTemplateColumns: 'repeat(5, minmax(0, 1fr))',
      textAlign: 'start',
    },
  },
})
/** The number stands above its name, which screen readers say first. */
export const count = style({
  display: 'flex',
  flexDirection: 'column-reverse',
  justifyContent: 'flex-end',
  flex: '1 1 min-content',
})
export const countName = style({
  color: colors.neutral700,
  fontSize: fontSizes.caption,
  overflowWrap: 'break-word',
  '@media': { [mediaQueries.tabletPortrait]: { fontSize: fontSizes.bodySm } },
})
export const number = style({ ...typographyCss('heading3'), fontVariantNumeric: 'tabular-nums' })
