import { style } from '@vanilla-extract/css'
import { radii } from '~/kit/styles/tokens'

export const frame = style({ display: 'block', width: '100%', minHeight: '60dvh', border: 0, borderRadius: radii.md })
export const loadingFrame = style([frame, { position: 'absolute', visibility: 'hidden' }])
