import { style } from '@vanilla-extract/css'
import { fontWeights } from '~/kit/styles/tokens'

/** In the colour around it, since messages also stand on dark. */
export const link = style({ fontWeight: fontWeights.bold, textDecoration: 'underline', textUnderlineOffset: '3px' })
