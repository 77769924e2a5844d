import { style } from '@vanilla-extract/css'
import { cutOff, cutOffAfterTwo } from '~/kit/styles/text.css'
import { colors, fontSizes, fontWeights, spacings } from '~/kit/styles/tokens'

export const card = style({ position: 'relative', minWidth: 0 })

/** Who began it, at the edge of the picture. */
export const owner = style({
  position: 'absolute',
  insetInlineStart: spacings.s8,
  insetBlockStart: spacings.s8,
  pointerEvents: 'none',
})

/** Its files, at the other edge. */
export const cardLibrary = style({ position: 'absolute', insetInlineEnd: spacings.s4, insetBlockStart: spacings.s4 })

export const nameCell = style({ display: 'grid', minWidth: 0 })
export const name = style([cutOffAfterTwo, { fontWeight: fontWeights.bold }])
export const note = style([
  cutOff,
  { fontSize: fontSizes.bodySm, fontWeight: fontWeights.regular, color: colors.neutral700 },
])

export const cellText = cutOff
export const ownerCell = style({ display: 'flex', alignItems: 'center', gap: spacings.s8, minWidth: 0 })

/** Names need more room than the button has. */
export const picker = style({ minWidth: 'min(320px, 100%)' })
