import { style } from '@vanilla-extract/css'
import { spacings } from '~/kit/styles/tokens'

export const line = style({ display: 'block' })
export const badge = style({ display: 'block', marginBlockStart: spacings.s8 })

/** Rows begin and end where the rest of the drawer does, although their ground is wider. */
export const people = style({
  marginInline: `calc(-1 * ${spacings.s8})`,
  vars: { '--menu-inset': spacings.s8 },
})
export const person = style({
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s12,
  minHeight: 64,
  paddingBlock: spacings.s8,
  paddingInline: `${spacings.s8} var(--menu-room, ${spacings.s8})`,
})
export const words = style({ display: 'grid', justifyItems: 'start', flex: 1, minWidth: 0 })
