import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { spacings } from '~/kit/styles/tokens'

export const person = style({ display: 'flex', alignItems: 'center', gap: spacings.s16, paddingBlock: spacings.s8 })
export const words = style({ display: 'grid', gap: spacings.s8, minWidth: 0 })
export const name = style({ ...typographyCss('heading5'), overflowWrap: 'anywhere' })
export const actions = style({ display: 'flex', flexWrap: 'wrap', gap: spacings.s8 })
