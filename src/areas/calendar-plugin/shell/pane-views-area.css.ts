import { style } from '@vanilla-extract/css'
import { spacings } from '~/kit/styles/tokens'

export const view = style({ minWidth: 0, overflowX: 'clip', overflowY: 'auto', outline: 'none' })

export const skeleton = style({ display: 'grid', alignContent: 'start', gap: spacings.s12, padding: 'var(--edge)' })
