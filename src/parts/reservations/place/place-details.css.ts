import { style } from '@vanilla-extract/css'
import { colors, radii, spacings } from '~/kit/styles/tokens'

export const plan = style({
  height: 220,
  overflow: 'hidden',
  background: colors.neutral100,
  borderRadius: radii.lg,
})

export const facts = style({ display: 'flex', flexWrap: 'wrap', gap: `${spacings.s4} ${spacings.s16}` })
export const fact = style({ display: 'flex', alignItems: 'center', gap: spacings.s8, color: colors.neutral700 })

export const rules = style({ display: 'grid', gap: spacings.s4, listStyle: 'disc', paddingInlineStart: spacings.s16 })
