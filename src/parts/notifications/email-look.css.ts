import { style } from '@vanilla-extract/css'
import { widerStack, wideStack } from '~/kit/styles/arranging.css'
import { typographyCss } from '~/kit/styles/mixins'
import { borderWidths, colors, fontWeights, radii, shadows, spacings } from '~/kit/styles/tokens'

/** Side by side where both have room, also in a dialog. */
export const form = style({
  display: 'grid',
  gridTemplateColumns: 'repeat(auto-fit, minmax(min(100%, 300px), 1fr))',
  gap: spacings.s24,
  alignItems: 'start',
})
export const fields = widerStack

export const preview = style([wideStack, { margin: 0, gap: spacings.s8 }])
export const caption = style({ ...typographyCss('bodySm', { fontWeight: fontWeights.bold }), color: colors.neutral700 })

export const mail = style({
  overflow: 'hidden',
  borderRadius: radii.lg,
  background: colors.neutral0,
  boxShadow: `0 0 0 ${borderWidths.default} ${colors.neutral300}, ${shadows.sm}`,
})
export const accent = style({ height: 16 })
export const logo = style({ maxWidth: '60%', maxHeight: 48 })
export const letter = style([wideStack, { padding: spacings.s20 }])
export const ownText = style(typographyCss('bodySm'))
export const lines = style({ display: 'grid', gap: spacings.s8 })
export const line = style({ height: 10, borderRadius: radii.full, background: colors.neutral300 })
