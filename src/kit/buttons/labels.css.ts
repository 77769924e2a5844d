import { style } from '@vanilla-extract/css'
import { buttonResetCss, linkResetCss, typographyCss } from '~/kit/styles/mixins'
import { colors, fontWeights, lineHeights } from '~/kit/styles/tokens'

export const formLabel = style({
  display: 'block',
  margin: 0,
  color: colors.neutral900,
  ...typographyCss('bodySm', { lineHeight: lineHeights.tight, fontWeight: fontWeights.medium }),
})
export const disabledLabel = style({ color: colors.neutral500 })

const textLink = {
  ...typographyCss('bodyMd', { fontWeight: fontWeights.semibold }),
  color: colors.neutral900,
  textAlign: 'start',
} as const

export const asLink = style([linkResetCss(), textLink])
export const asButton = style([buttonResetCss(), textLink])

/** High enough for a thumb, without taking more room. */
export const oneLine = style({ paddingBlock: 13, marginBlock: -13 })
