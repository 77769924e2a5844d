import { style } from '@vanilla-extract/css'
import { textEllipsis, typographyCss } from '~/kit/styles/mixins'
import { colors, fontWeights, mediaQueries, radii, spacings } from '~/kit/styles/tokens'

/** For the panel around the list: beside a field it shows what eight rows need. */
export const panel = style({ '@media': { [mediaQueries.tabletPortrait]: { maxHeight: 376 } } })
export const list = style({ outline: 'none' })

/** A row in the list that a field opens; higher on a phone, where the list is a sheet. */
export const entry = style({
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s12,
  minHeight: 56,
  padding: `${spacings.s8} ${spacings.s16}`,
  borderRadius: radii.lg,
  outline: 'none',
  cursor: 'pointer',
  '@media': {
    [mediaQueries.tabletPortrait]: {
      minHeight: 44,
      padding: `${spacings.s8} ${spacings.s12}`,
      borderRadius: radii.md,
    },
  },
  selectors: {
    '&[data-active], &[data-focused]': { background: colors.neutral200 },
    '&[aria-disabled=true]': { color: colors.neutral600, cursor: 'not-allowed' },
  },
})
export const icon = style({ flex: 'none', color: colors.neutral600 })
export const words = style({ flex: 1, display: 'grid', minWidth: 0 })
export const text = style({ flex: 1, minWidth: 0, ...textEllipsis(), lineHeight: undefined })
export const hint = style({
  ...typographyCss('caption'),
  color: colors.neutral600,
  selectors: { '[data-active] &, [data-focused] &': { color: colors.neutral700 } },
})
export const tick = style({ flex: 'none', color: colors.brand1, marginInlineStart: 'auto' })
export const heading = style({
  ...typographyCss('caption', { fontWeight: fontWeights.bold }),
  padding: `${spacings.s12} ${spacings.s16} ${spacings.s4}`,
  color: colors.neutral600,
  '@media': { [mediaQueries.tabletPortrait]: { paddingInline: spacings.s12 } },
})
