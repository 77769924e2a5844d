import { style } from '@vanilla-extract/css'
import { colors, radii, spacings } from '~/kit/styles/tokens'

/** White around it, or cameras don't find the code. */
export const ground = style({
  display: 'grid',
  justifyItems: 'center',
  padding: spacings.s16,
  borderRadius: radii.lg,
  background: colors.neutral0,
})
export const code = style({ width: 'min(100%, 260px)', aspectRatio: '1' })

export const logo = style({ maxWidth: 200, maxHeight: 40, objectFit: 'contain' })
export const choice = style({ flex: 1, justifyContent: 'center' })
export const otherAnswers = style({ display: 'grid', gridTemplateColumns: '1fr 1fr', gap: spacings.s12 })
export const formCard = style({ display: 'grid', gap: spacings.s16 })
