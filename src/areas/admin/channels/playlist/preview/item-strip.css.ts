import { style } from '@vanilla-extract/css'
import { cutOff } from '~/kit/styles/text.css'
import { borderWidths, colors, fontSizes, radii, spacings } from '~/kit/styles/tokens'

export const cellWidth = 120

export const strip = style({
  overflowX: 'auto',
  scrollbarWidth: 'thin',
  paddingBlock: spacings.s4,
})

export const list = style({ position: 'relative', height: 'calc(92px + 1.5rem)', margin: 0, padding: 0 })

export const cell = style({ position: 'absolute', insetBlock: 0, width: cellWidth, padding: 2, listStyle: 'none' })

export const item = style({
  display: 'grid',
  justifyItems: 'center',
  gap: spacings.s4,
  width: '100%',
  height: '100%',
  padding: spacings.s8,
  borderRadius: radii.md,
  fontSize: fontSizes.bodySm,
  selectors: {
    '&:hover': { background: colors.neutral200 },
    '&[aria-current]': {
      background: colors.brandPale,
      boxShadow: `inset 0 0 0 ${borderWidths.fatter} ${colors.brand1}`,
    },
  },
})

export const name = style([cutOff, { maxWidth: '100%' }])
