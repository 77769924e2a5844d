import { style } from '@vanilla-extract/css'
import { listResetCss, typographyCss } from '~/kit/styles/mixins'
import { cutOff } from '~/kit/styles/text.css'
import { colors, fontWeights, mediaQueries, radii, spacings } from '~/kit/styles/tokens'

/** Lies between a dialog's body and its footer. */
export const panel = style({
  flex: 'none',
  display: 'flex',
  flexWrap: 'wrap',
  alignItems: 'center',
  columnGap: spacings.s16,
  padding: `${spacings.s8} var(--edge) 0`,
  '@media': { [mediaQueries.tabletPortrait]: { flexWrap: 'nowrap' } },
  selectors: { '&:empty': { padding: 0 } },
})

export const summary = style({
  ...typographyCss('bodySm', { fontWeight: fontWeights.bold }),
  flex: 'none',
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s8,
  minHeight: 44,
  color: colors.neutral700,
  textAlign: 'start',
  cursor: 'pointer',
})

export const items = style({
  ...listResetCss(),
  display: 'flex',
  gap: spacings.s8,
  minWidth: 0,
  overflowX: 'auto',
  scrollbarWidth: 'thin',
  selectors: { '&[hidden]': { display: 'none' } },
})

export const item = style({
  flex: 'none',
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s8,
  maxWidth: 240,
  padding: spacings.s4,
  borderRadius: radii.md,
  background: colors.neutral100,
})

export const name = style([cutOff, { ...typographyCss('caption', { fontWeight: fontWeights.bold }) }])
