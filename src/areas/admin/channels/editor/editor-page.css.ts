import { style } from '@vanilla-extract/css'
import { spacings } from '~/kit/styles/tokens'

export const hint = style({ marginBlockEnd: spacings.s16 })

/** The picture, with the button that changes it. */
export const look = style({ display: 'flex', alignItems: 'center', gap: spacings.s16 })

export const deleteButton = style({ justifySelf: 'start' })

/** Long answers, one below the other. */
export const answers = style({ display: 'grid', gap: spacings.s8, width: '100%' })
