import { style } from '@vanilla-extract/css'
import { wideStack } from '~/kit/styles/arranging.css'
import { borderWidths, colors, spacings } from '~/kit/styles/tokens'

export const page = style({ display: 'flex', flexDirection: 'column', minHeight: '100%' })
export const view = style([wideStack, { flex: 1, padding: 'var(--edge)' }])

/** Stays in sight while the place's details scroll. */
export const actions = style({
  position: 'sticky',
  zIndex: 1,
  insetBlockEnd: 0,
  display: 'grid',
  gap: spacings.s8,
  padding: 'var(--edge)',
  borderBlockStart: `${borderWidths.default} solid ${colors.neutral200}`,
  background: colors.neutral0,
})

export const reasons = style({ display: 'grid', gap: spacings.s4, paddingInlineStart: spacings.s16, listStyle: 'disc' })

export const head = style({ display: 'grid', gap: spacings.s4, overflowWrap: 'anywhere' })
