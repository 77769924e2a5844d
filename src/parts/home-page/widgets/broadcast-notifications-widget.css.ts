import { style } from '@vanilla-extract/css'
import { snugCard, tinted } from '~/kit/styles/surfaces.css'
import { colors, fontSizes, radii, spacings } from '~/kit/styles/tokens'

export const list = style({ display: 'grid', gap: spacings.s12 })

/** For what lies half on the list and half on what stands before it. */
export const above = style({ position: 'relative', insetBlockStart: `calc(-1 * ${spacings.s12})` })

export const notice = style([
  snugCard,
  { position: 'relative', display: 'flex', gap: spacings.s12, alignItems: 'start' },
])

export const critical = style([
  notice,
  tinted,
  { vars: { '--tint': colors.negative }, background: 'var(--wash)', color: 'var(--ink)' },
])

export const picture = style({ selectors: { '&&': { borderRadius: radii.lg } } })

export const words = style({
  display: 'grid',
  gap: spacings.s4,
  minWidth: 0,
  padding: `${spacings.s4} ${spacings.s8}`,
  overflowWrap: 'anywhere',
})

export const facts = style({
  display: 'flex',
  flexWrap: 'wrap',
  alignItems: 'center',
  columnGap: spacings.s8,
  fontSize: fontSizes.bodySm,
})
