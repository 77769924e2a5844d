import { style } from '@vanilla-extract/css'
import { colors, fontSizes, fontWeights, mediaQueries, spacings } from '~/kit/styles/tokens'
import { note } from '../places/place-columns.css'

/** A face and words, or a sign and words. */
export const withSign = style({
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s8,
  minWidth: 0,
  maxWidth: '100%',
})
export const title = style({ fontWeight: fontWeights.bold })
/** Where there is no room for the column that says so. */
export const onPhone = style([note, { '@media': { [mediaQueries.tabletPortrait]: { display: 'none' } } }])

/** Opens the names of several places. */
export const more = style({ fontSize: fontSizes.bodySm, fontWeight: fontWeights.bold, color: colors.brand1 })
export const places = style({ display: 'grid', gap: spacings.s12, padding: spacings.s16 })

/** On a phone, each of the two days takes a row: beside each other their years would be cut off. */
export const days = style({
  paddingInline: spacings.s16,
  '@media': { [mediaQueries.tabletPortrait]: { paddingInline: 0 } },
})
