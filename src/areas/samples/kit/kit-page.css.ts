import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { borderWidths, colors, fontSizes, fontWeights, radii, shadows, spacings } from '~/kit/styles/tokens'

export const title = style({ ...typographyCss('heading3'), marginBlockEnd: spacings.s20 })

export const desk = style({
  display: 'grid',
  // The height of the row doesn't hang on the examples, or each card that comes into sight would draw the page anew.
  gridTemplate: 'minmax(0, 1fr) / 248px minmax(0, 1fr)',
  height: '100dvh',
})

export const side = style({ overflowY: 'auto', scrollbarWidth: 'thin', padding: spacings.s16 })
export const name = style({ ...typographyCss('heading6'), padding: spacings.s12 })
export const group = style({
  padding: `${spacings.s16} ${spacings.s12} ${spacings.s4}`,
  fontSize: fontSizes.caption,
  color: colors.neutral700,
})
export const item = style({
  display: 'flex',
  alignItems: 'center',
  minHeight: 44,
  paddingInline: spacings.s12,
  borderRadius: radii.full,
  fontSize: fontSizes.heading7,
  fontWeight: fontWeights.bold,
  color: colors.neutral700,
  selectors: {
    '&:hover': { background: colors.neutral200 },
    '&[aria-current]': {
      background: colors.neutral0,
      color: colors.neutral900,
      boxShadow: `inset 0 0 0 ${borderWidths.default} ${colors.neutral200}, ${shadows.md}`,
    },
  },
})

export const sheet = style({
  // What is hidden from the eye and lies beyond the fold must not make the page itself scroll.
  position: 'relative',
  overflow: 'auto',
  marginBlock: spacings.s12,
  marginInlineEnd: spacings.s12,
  padding: spacings.s32,
  borderRadius: radii.xl,
  background: colors.neutral0,
  boxShadow: `inset 0 0 0 ${borderWidths.default} ${colors.neutral200}, ${shadows.md}`,
})
