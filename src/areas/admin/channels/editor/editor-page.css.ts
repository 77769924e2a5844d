import { style } from '@vanilla-extract/css'
import { spacings } from '~/kit/styles/tokens'

/** The bar keeps to the page itself, as if it stood there without this. */
export const saveBarPlace = style({ display: 'contents' })

export const tabs = style({ marginBlockEnd: spacings.s20 })

export const loadingField = style({ display: 'grid', gap: spacings.s8 })

export const hint = style({ marginBlockEnd: spacings.s16 })
