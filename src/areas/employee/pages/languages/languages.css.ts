import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { borderWidths, colors, fontWeights, radii, spacings } from '~/kit/styles/tokens'

export const list = style({ display: 'grid', gap: spacings.s4 })
export const item = style({ display: 'flex', alignItems: 'center', gap: spacings.s4 })
export const language = style({
  display: 'flex',
  flexWrap: 'wrap',
  alignItems: 'center',
  justifyContent: 'space-between',
  gap: `${spacings.s4} ${spacings.s12}`,
  flex: 1,
  minWidth: 0,
  minHeight: 56,
  paddingInline: spacings.s12,
  marginInlineStart: `calc(-1 * ${spacings.s12})`,
  borderRadius: radii.lg,
  textAlign: 'start',
  cursor: 'pointer',
  selectors: {
    '&:hover': { background: colors.neutral200 },
    '&[aria-current]': { boxShadow: `inset 0 0 0 ${borderWidths.fat} ${colors.brand1}` },
  },
})
export const name = style({ fontWeight: fontWeights.bold })
export const note = style({ ...typographyCss('bodySm'), color: colors.neutral600 })

export const progress = style({
  display: 'flex',
  flexWrap: 'wrap',
  alignItems: 'center',
  gap: spacings.s4,
  paddingBlockStart: spacings.s8,
  paddingInline: `${spacings.s16} ${spacings.s8}`,
  borderRadius: radii.lg,
  background: colors.neutral0,
})
export const progressWords = style({ ...typographyCss('bodySm'), display: 'grid', flex: 1, minWidth: 0 })
export const progressTrack = style({ flex: '1 0 100%', marginBlock: spacings.s8 })
