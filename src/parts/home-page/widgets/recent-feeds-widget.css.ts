import { style } from '@vanilla-extract/css'
import { spacings } from '~/kit/styles/tokens'

/** The rows have an edge of their own, for when they light up. */
export const rows = style({ marginInline: `calc(-1 * ${spacings.s8})` })
