import { style } from '@vanilla-extract/css'
import { spacings } from '~/kit/styles/tokens'

/** What comes here keeps to the page itself, as if this weren't around it. */
export const place = style({ display: 'contents' })

export const tabs = style({ marginBlockEnd: spacings.s20 })

export const loadingField = style({ display: 'grid', gap: spacings.s8 })

export const hint = style({ marginBlockEnd: spacings.s16 })

/** The picture, with the button that changes it. */
export const look = style({ display: 'flex', alignItems: 'center', gap: spacings.s16 })

export const deleteButton = style({ justifySelf: 'start' })

/** Long answers, one below the other. */
export const answers = style({ display: 'grid', gap: spacings.s8, width: '100%' })

/** Lines of a form that are wider are hard to follow. */
export const form = style({ maxWidth: 760 })
