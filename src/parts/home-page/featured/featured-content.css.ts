import { style } from '@vanilla-extract/css'
import { scrollSideways } from '~/kit/styles/arranging.css'
import { spacings } from '~/kit/styles/tokens'

export const place = style({ position: 'relative', minWidth: 0 })

export const strip = style([scrollSideways, { gap: spacings.s12, scrollSnapType: 'x proximity' }])

export const item = style({ flex: 'none', width: 'min(216px, 80%)', scrollSnapAlign: 'start' })
