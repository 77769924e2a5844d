import { style } from '@vanilla-extract/css'
import { spacings } from '~/kit/styles/tokens'

/** Filters need more room than the names of views. */
export const columns = style({ vars: { '--side-width': '232px' }, display: 'contents' })

export const modified = style({ display: 'inline-flex', alignItems: 'center', gap: spacings.s4 })
