import { style } from '@vanilla-extract/css'
import { spacings } from '~/kit/styles/tokens'

/** What comes here keeps to the page itself, as if this weren't around it. */
export const place = style({ display: 'contents' })

export const tabs = style({ marginBlockEnd: spacings.s20 })

export const loadingField = style({ display: 'grid', gap: spacings.s8 })

/** Lines of a form that are wider are hard to follow. */
export const form = style({ maxWidth: 760 })
