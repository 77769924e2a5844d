import { style } from '@vanilla-extract/css'
import { borderWidths, colors, radii, spacings } from '~/kit/styles/tokens'

export const rules = style({ display: 'grid', justifyItems: 'start', gap: spacings.s12 })
export const list = style({ width: '100%' })

export const rule = style({
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s4,
  paddingBlock: spacings.s4,
  borderBlockEnd: `${borderWidths.default} solid ${colors.neutral200}`,
})

export const content = style({
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s12,
  flex: 1,
  minWidth: 0,
  minHeight: 48,
  padding: `${spacings.s8} ${spacings.s12}`,
  borderRadius: radii.md,
  textAlign: 'start',
})
export const editable = style({ cursor: 'pointer', selectors: { '&:hover': { background: colors.neutral200 } } })
/** All of it: a rule that is cut off may say the opposite. */
export const words = style({ display: 'grid', minWidth: 0, overflowWrap: 'anywhere' })

export const including = style({ flex: 'none', color: colors.positive })
export const excluding = style({ flex: 'none', color: colors.negative })
