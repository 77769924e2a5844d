import { style } from '@vanilla-extract/css'
import { card } from '~/kit/styles/surfaces.css'
import { spacings } from '~/kit/styles/tokens'

export const bar = style({ display: 'flex', alignItems: 'center', gap: spacings.s12 })
export const search = style({ flex: 1, minWidth: 0, maxWidth: 480 })
export const found = style({ display: 'grid', flex: 1, minWidth: 0 })

/** In a layer above the page's band of colour, or what measures contrast takes the band for the ground of its words. */
export const list = style([card, { position: 'relative' }])
