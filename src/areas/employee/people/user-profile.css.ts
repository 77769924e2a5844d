import { style } from '@vanilla-extract/css'
import { spacings } from '~/kit/styles/tokens'

export const posts = style({ display: 'grid', gap: spacings.s16, marginBlockStart: spacings.s24 })

export const drafts = style({ marginBlockEnd: spacings.s16 })
