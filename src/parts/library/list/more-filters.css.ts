import { style } from '@vanilla-extract/css'
import { fontWeights, spacings } from '~/kit/styles/tokens'

export const fields = style({ display: 'grid', gap: spacings.s16, width: 440, maxWidth: '100%', padding: spacings.s12 })
export const days = style({ minWidth: 0 })
export const legend = style({ fontWeight: fontWeights.bold, paddingBlockEnd: spacings.s4 })
