import { globalStyle, style } from '@vanilla-extract/css'
import { borderWidths, colors, mediaQueries, radii, spacings } from '~/kit/styles/tokens'

/** People tap anywhere on it to write. */
export const paper = style({})
globalStyle(`${paper} .ProseMirror`, {
  minHeight: '9em',
  '@media': { [mediaQueries.tabletPortrait]: { minHeight: '15em' } },
})
// Its pictures stand close to the last words.
globalStyle(`${paper}:not(:last-child) .ProseMirror`, { minHeight: '3em' })

/** Sunk in like other fields, and as high as the text. */
export const field = style({
  padding: `${spacings.s10} ${spacings.s14}`,
  border: `${borderWidths.default} solid ${colors.neutral500}`,
  borderRadius: radii.md,
  background: colors.neutral0,
  boxShadow: `inset 0 3px 0 ${colors.neutral200}`,
  selectors: {
    '&:focus-within': { borderColor: colors.brand1, boxShadow: `0 0 0 ${borderWidths.default} ${colors.brand1}` },
  },
})
globalStyle(`${field} .ProseMirror`, { minHeight: '4.5em' })
