import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { colors, fontWeights, spacings } from '~/kit/styles/tokens'

export const line = style({
  flex: 'none',
  padding: `${spacings.s4} var(--edge) 0`,
  selectors: { '&[hidden]': { display: 'none' } },
})

export const summary = style({
  ...typographyCss('bodySm', { fontWeight: fontWeights.bold }),
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s8,
  minHeight: 44,
  color: colors.neutral700,
  textAlign: 'start',
  cursor: 'pointer',
})

export const content = style({
  maxHeight: '40dvh',
  overflowY: 'auto',
  paddingBlockEnd: spacings.s4,
  selectors: { '&[hidden]': { display: 'none' } },
})
