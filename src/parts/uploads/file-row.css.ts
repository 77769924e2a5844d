import { globalStyle, style, styleVariants } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { cutOff } from '~/kit/styles/text.css'
import { borderWidths, colors, fontWeights, spacings } from '~/kit/styles/tokens'

export const file = style({
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s12,
  minHeight: 64,
  paddingBlock: spacings.s8,
  selectors: { '& + &': { borderBlockStart: `${borderWidths.default} solid ${colors.neutral200}` } },
})

export const wholePicture = style({ objectFit: 'contain' })

export const words = style({ display: 'grid', flex: 1, gap: spacings.s4, minWidth: 0 })
export const name = style([
  cutOff,
  { ...typographyCss('bodySm'), fontWeight: fontWeights.bold, color: colors.neutral900 },
])

const line = style({ ...typographyCss('caption'), overflowWrap: 'anywhere' })
export const state = styleVariants({
  uploading: [line, { color: colors.neutral600 }],
  success: [line, { color: colors.neutral600 }],
  cancelled: [line, { color: colors.neutral600 }],
  error: [line, { color: colors.negative, fontWeight: fontWeights.bold }],
})

export const done = style({ display: 'grid', placeItems: 'center', width: 44, height: 44, color: colors.positive })
globalStyle(`${done} svg`, { display: 'block' })
