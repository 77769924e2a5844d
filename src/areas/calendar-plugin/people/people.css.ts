import { style } from '@vanilla-extract/css'
import { card } from '~/kit/styles/surfaces.css'
import { borderWidths, colors, spacings } from '~/kit/styles/tokens'

export const view = style({ padding: 'var(--edge)' })

export const sheet = style([card, { paddingBlock: spacings.s4, paddingInline: `${spacings.s12} ${spacings.s4}` }])

export const list = style({ position: 'relative' })

export const row = style({
  position: 'absolute',
  insetInline: 0,
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s12,
  minHeight: 64,
  paddingBlock: spacings.s8,
  selectors: { '&:not(:last-child)': { borderBlockEnd: `${borderWidths.default} solid ${colors.neutral200}` } },
})
