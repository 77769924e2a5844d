import { style } from '@vanilla-extract/css'
import { fontWeights, spacings } from '~/kit/styles/tokens'

export const top = style({ display: 'flex', alignItems: 'center', minHeight: 44 })

export const header = style({ flex: 1, minWidth: 0, fontWeight: fontWeights.bold })

export const body = style({ paddingBlockEnd: spacings.s12, paddingInlineEnd: spacings.s12 })

export const buttons = style({
  display: 'flex',
  flexWrap: 'wrap',
  justifyContent: 'end',
  gap: spacings.s8,
  marginBlockStart: spacings.s12,
})
