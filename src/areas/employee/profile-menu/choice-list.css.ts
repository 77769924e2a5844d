import { style } from '@vanilla-extract/css'
import { colors } from '~/kit/styles/tokens'

export const row = style({ selectors: { '&:hover': { background: colors.neutral200 } } })
/** Stands before the name in the page's order, and behind it in sight. */
export const tick = style({ order: 1, flex: 'none', color: colors.brand1 })
