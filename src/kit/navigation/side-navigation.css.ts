import { style, styleVariants } from '@vanilla-extract/css'
import { listResetCss, typographyCss } from '~/kit/styles/mixins'
import { borderWidths, colors, durations, fontWeights, lineHeights, radii, spacings } from '~/kit/styles/tokens'

const column = style({ ...listResetCss(), display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', alignItems: 'start' })

export const list = styleVariants({
  small: [column, { gap: spacings.s8 }],
  large: [column, { gap: spacings.s4 }],
})

export const entry = style({ width: '100%' })

const anyLink = style({
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s12,
  width: '100%',
  minHeight: 44,
  paddingInline: spacings.s16,
  borderRadius: radii.full,
  color: colors.neutral900,
  textAlign: 'start',
  transition: `background-color ${durations.fast}`,
  selectors: {
    '&[data-hovered]': { background: colors.neutral200 },
    '&[data-focus-visible]': { outline: `${borderWidths.fat} solid ${colors.brand1}`, outlineOffset: 0 },
    '&[data-disabled]': { color: colors.neutral500, cursor: 'not-allowed' },
  },
})

export const link = styleVariants({
  small: [anyLink, { ...typographyCss('bodySm', { fontWeight: fontWeights.medium }), paddingBlock: 6.5 }],
  large: [anyLink, { ...typographyCss('bodyMd', { lineHeight: lineHeights.wide }), paddingBlock: 9 }],
})

export const active = style({
  background: colors.brandPale,
  color: colors.brand1,
  selectors: { '&[data-hovered]': { background: colors.brandPale } },
})
