import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { colors, fontWeights, spacings } from '~/kit/styles/tokens'

export const tabs = style({ marginBlockEnd: spacings.s20 })

/** Below the picture of a display. */
export const caption = style({
  ...typographyCss('bodySm'),
  display: 'flex',
  flexWrap: 'wrap',
  justifyContent: 'space-between',
  gap: `${spacings.s4} ${spacings.s16}`,
  marginBlockStart: spacings.s12,
  color: colors.neutral700,
})
export const place = style({
  minWidth: 0,
  overflowWrap: 'anywhere',
  fontWeight: fontWeights.bold,
  color: colors.neutral900,
})

export const resetButton = style({ justifySelf: 'start' })

export const facts = style({ display: 'flex', flexWrap: 'wrap', gap: `${spacings.s12} ${spacings.s32}`, margin: 0 })
export const factName = style({ ...typographyCss('bodySm'), color: colors.neutral600 })
export const fact = style({ margin: 0, overflowWrap: 'anywhere' })
