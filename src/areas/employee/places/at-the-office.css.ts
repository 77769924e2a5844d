import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { mediaQueries, spacings } from '~/kit/styles/tokens'

export const frame = style({ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: spacings.s12 })

/** Name and tabs share a line, so that the page has the height to itself. */
export const top = style({
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s16,
  minHeight: 52,
  paddingInlineStart: spacings.s8,
  '@media': { [mediaQueries.tabletLandscape]: { gap: spacings.s24, paddingInline: 0 } },
})
export const name = style({
  ...typographyCss('heading5'),
  flex: 'none',
  '@media': { [mediaQueries.tabletPortrait]: typographyCss('heading3') },
})
export const kinds = style({ flex: 1, minWidth: 0 })
