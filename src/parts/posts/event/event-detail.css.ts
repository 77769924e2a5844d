import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { tinted } from '~/kit/styles/surfaces.css'
import { colors, fontSizes, mediaQueries, spacings } from '~/kit/styles/tokens'

/** As wide as a text can be read. */
export const detail = style([
  tinted,
  {
    display: 'grid',
    gridTemplateColumns: 'minmax(0, 1fr)',
    gap: spacings.s24,
    width: '100%',
    maxWidth: 816,
    marginInline: 'auto',
  },
])
export const header = style({ display: 'flex', alignItems: 'flex-start', gap: spacings.s16, minWidth: 0 })
export const words = style({ display: 'grid', flex: 1, gap: spacings.s4, minWidth: 0 })
export const title = style({
  ...typographyCss('heading3'),
  overflowWrap: 'anywhere',
  '@media': { [mediaQueries.tabletPortrait]: { fontSize: fontSizes.heading2 } },
})
export const soft = style({ color: colors.neutral700 })

export const facts = style({ display: 'grid', gap: spacings.s4, padding: 0, margin: 0, listStyle: 'none' })
export const fact = style({
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s12,
  width: '100%',
  minHeight: 44,
  minWidth: 0,
  color: 'inherit',
  textAlign: 'start',
  overflowWrap: 'anywhere',
})
export const link = style([fact, { color: colors.brand1, selectors: { '&:hover': { textDecoration: 'underline' } } }])

export const section = style({ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: spacings.s12 })
export const sectionTitle = style({ ...typographyCss('heading5') })
