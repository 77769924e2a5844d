import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { borderWidths, colors, fontWeights, mediaQueries, radii, spacings } from '~/kit/styles/tokens'

const desk = mediaQueries.tabletPortrait

export const header = style({
  flex: 'none',
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s4,
  padding: `var(--above) var(--edge) ${spacings.s8}`,
})

export const title = style([typographyCss('heading3'), { flex: 1, minWidth: 0 }])

export const nameField = style({ flex: 1, display: 'flex', alignItems: 'center', gap: spacings.s4, minWidth: 0 })

/** Looks like a title until somebody comes near it. It stands on the edge of the text below. */
export const name = style([
  typographyCss('heading3'),
  {
    flex: 1,
    minWidth: 0,
    minHeight: 44,
    marginInlineStart: `calc(-1 * ${spacings.s10})`,
    paddingInline: spacings.s8,
    color: colors.neutral900,
    background: 'transparent',
    border: `${borderWidths.fat} solid transparent`,
    borderRadius: radii.md,
    textOverflow: 'ellipsis',
    selectors: {
      '&:hover:not(:read-only)': { background: colors.neutral100, borderColor: colors.neutral300 },
      '&::placeholder': { color: colors.neutral600 },
    },
  },
])

export const tabs = style({ flex: 'none', padding: `0 var(--edge) ${spacings.s12}` })

/** For the editor as a page. */
export const pageFrame = style({
  vars: { '--edge': spacings.s20, '--above': spacings.s16 },
  display: 'flex',
  flexDirection: 'column',
  maxWidth: 1120,
  height: '100dvh',
  marginInline: 'auto',
  background: colors.neutral0,
})

/** As high on every tab, so that nothing moves when people change between them. */
export const body = style({
  height: '60dvh',
  '@media': { [desk]: { height: '68dvh' } },
  selectors: { [`${pageFrame} &`]: { height: 'auto' } },
})

export const changeMark = style({
  display: 'inline-block',
  width: 8,
  height: 8,
  marginInlineStart: spacings.s8,
  borderRadius: radii.full,
  background: colors.brand1,
})

export const failure = style({
  flex: '1 1 100%',
  color: colors.negative,
  fontWeight: fontWeights.bold,
  '@media': { [desk]: { flex: '1 1 0', alignSelf: 'center' } },
})
