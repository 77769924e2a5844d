import { style } from '@vanilla-extract/css'
import { scrollSideways } from '~/kit/styles/arranging.css'

export const selector = style({ position: 'relative', minWidth: 0 })
export const list = style([scrollSideways, { vars: { '--edge': '0px' } }])
