import { style } from '@vanilla-extract/css'
import { colors, fontSizes, spacings } from '~/kit/styles/tokens'

export const note = style({ display: 'block', color: colors.neutral700, fontSize: fontSizes.bodySm })

/** On a phone's card it shares its line with what follows. */
export const description = style({ flex: '1 1 0', minWidth: 120 })

export const end = style({ display: 'flex', alignItems: 'center', justifyContent: 'end', gap: spacings.s8 })
