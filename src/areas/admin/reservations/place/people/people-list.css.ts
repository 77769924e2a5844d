import { style } from '@vanilla-extract/css'
import { listResetCss } from '~/kit/styles/mixins'
import { spacings } from '~/kit/styles/tokens'

export const people = style({ ...listResetCss(), display: 'grid', gap: spacings.s8 })

export const person = style({ display: 'flex', alignItems: 'center', gap: spacings.s8, minHeight: 44 })

export const name = style({ flex: 1, minWidth: 0 })
