import { style } from '@vanilla-extract/css'
import { borderWidths, colors, fontSizes, fontWeights, radii, shadows, spacings } from '~/kit/styles/tokens'

/** Takes the room there is; the pills stand at its end. */
export const room = style({ position: 'relative', display: 'flex', justifyContent: 'end', flex: '1 1 0', minWidth: 0 })

export const pills = style({
  display: 'flex',
  flex: 'none',
  gap: spacings.s4,
  padding: spacings.s4,
  borderRadius: radii.full,
  background: colors.neutral0,
  boxShadow: `0 0 0 ${borderWidths.default} ${colors.neutral300}, ${shadows.sm}`,
})
/** Only measured. */
export const tooWide = style({ position: 'absolute', visibility: 'hidden' })

export const pill = style({
  minWidth: 44,
  minHeight: 44,
  paddingInline: spacings.s14,
  borderRadius: radii.full,
  color: colors.neutral700,
  fontSize: fontSizes.bodySm,
  fontWeight: fontWeights.bold,
  textAlign: 'center',
  whiteSpace: 'nowrap',
  selectors: {
    '&:hover': { color: colors.neutral900 },
    '&[aria-pressed=true]': {
      background: colors.brandPale,
      color: colors.brand1,
      boxShadow: `inset 0 0 0 ${borderWidths.fat} ${colors.brand1}`,
    },
  },
})

export const opener = style({ minWidth: 0 })
export const openerText = style({ overflow: 'hidden', textOverflow: 'ellipsis' })
