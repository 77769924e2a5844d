import { style } from '@vanilla-extract/css'
import { textEllipsis } from '~/kit/styles/mixins'
import { colors, fontSizes, fontWeights, radii, spacings } from '~/kit/styles/tokens'

export const list = style({ display: 'grid', gap: spacings.s4 })

export const row = style({
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s12,
  width: '100%',
  minHeight: 52,
  paddingBlock: spacings.s4,
  textAlign: 'start',
})
export const pressable = style([
  row,
  {
    borderRadius: radii.sm,
    cursor: 'pointer',
    selectors: { '&[data-hovered]': { vars: { '--name': colors.brand1 } } },
  },
])

export const words = style({ display: 'grid', flex: 1, gap: spacings.s4, minWidth: 0 })
export const line = style({ display: 'flex', alignItems: 'baseline', gap: spacings.s12, fontSize: fontSizes.bodySm })
export const name = style({
  ...textEllipsis(2),
  lineHeight: undefined,
  flex: 1,
  color: 'var(--name, inherit)',
  overflowWrap: 'anywhere',
})
export const count = style({ fontWeight: fontWeights.bold, fontVariantNumeric: 'tabular-nums' })

export const track = style({ height: 6, borderRadius: radii.full, background: colors.neutral200 })
export const bar = style({ display: 'block', height: '100%', borderRadius: 'inherit', background: colors.brand1 })
