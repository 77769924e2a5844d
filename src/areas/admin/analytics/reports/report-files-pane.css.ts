import { style } from '@vanilla-extract/css'
import { borderWidths, colors, spacings } from '~/kit/styles/tokens'

export const files = style({ maxHeight: '22rem', overflowY: 'auto', overscrollBehavior: 'contain' })

export const file = style({
  display: 'flex',
  alignItems: 'center',
  gap: spacings.s12,
  minHeight: '3rem',
  selectors: { '& + &': { borderTop: `${borderWidths.default} solid ${colors.neutral200}` } },
})

export const good = style({ flex: 'none', color: colors.positive })
export const bad = style({ flex: 'none', color: colors.negative })
