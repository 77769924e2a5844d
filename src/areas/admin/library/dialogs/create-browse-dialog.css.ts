import { style } from '@vanilla-extract/css'
import { spacings } from '~/kit/styles/tokens'

/** Stays in sight above what scrolls. */
export const tabs = style({ flex: 'none', padding: `${spacings.s4} var(--edge) ${spacings.s8}` })
