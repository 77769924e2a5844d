import { style } from '@vanilla-extract/css'
import { cutOff, cutOffAfterTwo } from '~/kit/styles/text.css'
import { colors, fontSizes, fontWeights, spacings } from '~/kit/styles/tokens'

export const card = style({ position: 'relative', minWidth: 0 })
/** Covers the picture, with the status at its lower edge. */
export const status = style({
  position: 'absolute',
  insetInline: 0,
  insetBlockStart: 0,
  display: 'flex',
  alignItems: 'end',
  aspectRatio: '16 / 9',
  padding: spacings.s8,
  pointerEvents: 'none',
})

export const allTags = style({
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s4,
  fontSize: fontSizes.bodySm,
  fontWeight: fontWeights.regular,
  color: colors.neutral700,
})
export const tags = style({ display: 'block', paddingInline: `${spacings.s4} var(--menu-room, ${spacings.s4})` })

export const screen = style({ display: 'block', paddingBlock: spacings.s4 })
export const nameCell = style({ display: 'grid', minWidth: 0 })
export const name = style([cutOffAfterTwo, { fontWeight: fontWeights.bold }])
export const place = style([
  cutOff,
  { fontSize: fontSizes.bodySm, fontWeight: fontWeights.regular, color: colors.neutral700 },
])
