import { globalStyle, style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { borderWidths, colors, mediaQueries, radii, spacings } from '~/kit/styles/tokens'

export const range = style({ display: 'grid', gap: spacings.s12 })

export const moment = style({
  display: 'grid',
  gap: spacings.s8,
  alignItems: 'end',
  '@media': { [mediaQueries.tabletPortrait]: { gridTemplateColumns: 'minmax(0, 3fr) minmax(0, 2fr)' } },
})

export const styledText = style({ display: 'grid', gap: spacings.s8 })

export const looks = style({
  display: 'flex',
  flexWrap: 'wrap',
  alignItems: 'center',
  gap: spacings.s8,
})

export const look = style({
  display: 'grid',
  placeItems: 'center',
  width: 44,
  height: 44,
  borderRadius: radii.full,
  color: colors.neutral700,
  cursor: 'pointer',
  selectors: {
    '&:hover': { background: colors.neutral200 },
    '&[aria-pressed=true]': { background: colors.brandPale, color: colors.brand1 },
    '&:focus-visible': { outline: `${borderWidths.fatter} solid ${colors.brand1}` },
  },
})

export const font = style({ flex: '1 1 8rem' })
export const textColor = style({ flex: '1 1 9rem' })

export const table = style({
  display: 'grid',
  gridTemplateColumns: 'minmax(0, 1fr) auto',
  alignItems: 'center',
  gap: `${spacings.s2} ${spacings.s12}`,
  padding: spacings.s8,
  paddingInlineStart: spacings.s14,
  border: `${borderWidths.default} solid ${colors.neutral300}`,
  borderRadius: radii.md,
  background: colors.neutral100,
})
export const rows = style({ overflow: 'hidden', textOverflow: 'ellipsis', whiteSpace: 'nowrap' })
export const rowCount = style({ ...typographyCss('caption'), gridRow: 2, color: colors.neutral700 })
globalStyle(`${table} > button`, { gridColumn: 2, gridRow: '1 / span 2' })
