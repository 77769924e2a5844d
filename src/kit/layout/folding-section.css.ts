import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { borderWidths, colors, durations, radii, spacings } from '~/kit/styles/tokens'

export const section = style({
  vars: { '--inset': spacings.s16 },
  borderRadius: radii.lg,
  border: `${borderWidths.default} solid ${colors.neutral300}`,
})
export const plain = style({ vars: { '--inset': spacings.s8, '--line': '44px' } })
export const opener = style({
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s12,
  width: '100%',
  minHeight: 'var(--line, 56px)',
  padding: `${spacings.s8} var(--inset)`,
  borderRadius: radii.lg,
  textAlign: 'start',
  selectors: { '&[data-hovered]': { background: colors.neutral100 } },
})
export const title = style({ ...typographyCss('heading6'), display: 'block' })
export const words = style({ flex: 1, minWidth: 0 })
export const mark = style({
  flex: 'none',
  color: colors.neutral700,
  transition: `rotate ${durations.fast}`,
  selectors: { '[aria-expanded=true] > &': { rotate: '180deg' } },
})
export const content = style({ padding: `${spacings.s8} var(--inset) ${spacings.s20}` })
