import { style } from '@vanilla-extract/css'
import { fontWeights, mediaQueries, spacings } from '~/kit/styles/tokens'

/** A face and words, or a sign and words. */
export const withSign = style({
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s8,
  minWidth: 0,
  maxWidth: '100%',
})
export const title = style({ fontWeight: fontWeights.bold })
export const places = style({ display: 'grid', gap: spacings.s12, padding: spacings.s16 })

/** On a phone, each of the two days takes a row: beside each other their years would be cut off. */
export const days = style({
  paddingInline: spacings.s16,
  '@media': { [mediaQueries.tabletPortrait]: { paddingInline: 0 } },
})
