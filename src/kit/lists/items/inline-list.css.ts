import { style } from '@vanilla-extract/css'
import { listResetCss } from '~/kit/styles/mixins'
import { spacings } from '~/kit/styles/tokens'

export const list = style({ ...listResetCss(), display: 'flex', gap: spacings.s8 })
