import { style } from '@vanilla-extract/css'
import { radii, spacings } from '~/kit/styles/tokens'

export const body = style({ display: 'flex', flexDirection: 'column', gap: spacings.s12, flex: 1 })

export const tools = style({ display: 'flex', flexWrap: 'wrap', alignItems: 'end', gap: spacings.s12 })

export const layer = style({ flex: '1 1 200px', maxWidth: 320 })

export const plan = style({ flex: 1, minHeight: 240, borderRadius: radii.lg, overflow: 'hidden' })
