import { style } from '@vanilla-extract/css'
import { stack } from '~/kit/styles/arranging.css'
import { typographyCss } from '~/kit/styles/mixins'
import { colors, mediaQueries, radii, spacings } from '~/kit/styles/tokens'

/** As high as a finger, whatever it holds. */
export const flag = style({
  display: 'inline-flex',
  alignItems: 'center',
  minHeight: 44,
  borderRadius: radii.full,
  cursor: 'pointer',
})

/** On a phone, it is a sheet. */
export const request = style([stack, { '@media': { [mediaQueries.tabletPortrait]: { width: 320 } } }])
export const comment = stack
export const title = style({ ...typographyCss('bodyMd'), margin: 0, fontWeight: 700, color: colors.neutral900 })
export const description = style({ ...typographyCss('bodySm'), margin: 0, color: colors.neutral700 })
export const buttons = style({
  display: 'flex',
  justifyContent: 'end',
  gap: spacings.s8,
  marginBlockStart: spacings.s8,
  selectors: { '&:empty': { display: 'none' } },
})
