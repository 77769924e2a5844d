import { style } from '@vanilla-extract/css'
import { spacings } from '~/kit/styles/tokens'

/** Close to the edges of the drawer, whose corners are the next larger ones. */
export const widePhoto = style({ flex: 'none', display: 'grid', padding: `${spacings.s8} ${spacings.s8} 0` })
