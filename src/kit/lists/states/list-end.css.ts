import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { borderWidths, colors, fontWeights, mediaQueries, radii, spacings } from '~/kit/styles/tokens'

export const end = style({
  display: 'flex',
  alignItems: 'center',
  justifyContent: 'center',
  gap: spacings.s4,
  paddingBlock: spacings.s16,
})

export const pageOfPages = style({
  ...typographyCss('bodySm'),
  minWidth: 128,
  paddingInline: spacings.s8,
  color: colors.neutral700,
  fontVariantNumeric: 'tabular-nums',
  textAlign: 'center',
  '@media': { [mediaQueries.tabletPortrait]: { display: 'none' } },
})

export const pageNumber = style({
  display: 'none',
  alignItems: 'center',
  '@media': { [mediaQueries.tabletPortrait]: { display: 'flex' } },
})
export const gap = style({ paddingInline: spacings.s4, color: colors.neutral600 })

export const pageButton = style({
  minWidth: 44,
  height: 44,
  paddingInline: spacings.s8,
  borderRadius: radii.full,
  color: colors.neutral700,
  fontWeight: fontWeights.bold,
  fontVariantNumeric: 'tabular-nums',
  textAlign: 'center',
  cursor: 'pointer',
  selectors: {
    '&:hover': { background: colors.neutral200 },
    '&[aria-current]': {
      background: colors.brandPale,
      boxShadow: `inset 0 0 0 ${borderWidths.fat} ${colors.brand1}`,
      color: colors.brand1,
    },
  },
})

/** What breathes out of sight would still cost time in every frame. There it is cut off, which checkers don't know. */
export const more = style({ contentVisibility: 'auto', containIntrinsicBlockSize: 'auto 240px', overflow: 'hidden' })
