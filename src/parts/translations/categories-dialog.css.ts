import { style } from '@vanilla-extract/css'
import { spacings } from '~/kit/styles/tokens'

export const body = style({ display: 'grid', gap: spacings.s16, alignContent: 'start' })

/** What is new, and the language of all below. */
export const top = style({ display: 'flex', flexWrap: 'wrap', alignItems: 'center', gap: spacings.s12 })
export const newCategory = style({ display: 'flex', alignItems: 'center', gap: spacings.s8, flex: '1 1 280px' })

export const list = style({ display: 'grid', gap: spacings.s8 })
export const row = style({ display: 'flex', alignItems: 'start', gap: spacings.s4 })
export const name = style({ flex: 1, minWidth: 0 })
