import { style } from '@vanilla-extract/css'
import { spacings } from '~/kit/styles/tokens'

export const fields = style({ display: 'grid', gap: spacings.s20, alignContent: 'start' })

/** The picture, with the button that changes it. */
export const look = style({ display: 'flex', alignItems: 'center', gap: spacings.s16 })
