import { globalStyle, style } from '@vanilla-extract/css'
import { wideStack, wrappingRow } from '~/kit/styles/arranging.css'
import { borderWidths, colors, radii, spacings } from '~/kit/styles/tokens'

/** A white sheet on the pane's pale ground. */
export const page = style({
  display: 'flex',
  flexDirection: 'column',
  minHeight: `calc(100% - ${spacings.s8})`,
  marginBlockStart: spacings.s8,
  borderRadius: `${radii.xl} ${radii.xl} 0 0`,
  background: colors.neutral0,
})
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

/** They share the width. */
export const ways = style([wrappingRow])
globalStyle(`${ways} > *`, { flex: 'auto' })

/** The rows' words begin where the dialog's do. */
export const list = style({ marginInline: `calc(-1 * ${spacings.s12})` })
