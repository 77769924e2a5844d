/*
 * Styles a wrapping row of round toggle buttons, with looks for hovered and selected ones.
 */
import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { borderWidths, colors, durations, fontWeights, radii, spacings } from '~/kit/styles/tokens'

/** All seven side by side on a phone; long names go on below. */
export const days = style({ display: 'flex', flexWrap: 'wrap', gap: spacings.s2 })

/**
 * A button never gets narrower than 44px, so a tight row wraps, and free room widens it up to
 * 64px. The selected look must come after the hovered one to win when both apply.
 */
export const day = style({
  ...typographyCss('bodySm', { fontWeight: fontWeights.bold }),
  flex: '1 0 44px',
  textAlign: 'center',
  maxWidth: 64,
  minHeight: 44,
  borderRadius: radii.full,
  background: colors.neutral0,
  boxShadow: `inset 0 0 0 ${borderWidths.default} ${colors.neutral300}, inset 0 -2px 0 ${colors.neutral300}`,
  color: colors.neutral700,
  transition: `background-color ${durations.fast}`,
  selectors: {
    '&[data-hovered]': { background: colors.neutral100 },
    '&[data-selected]': { background: colors.brand1, boxShadow: 'none', color: colors.neutral0 },
  },
})
