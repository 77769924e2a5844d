/*
 * Stacks the page's parts with an even gap between them.
 */
import { style } from '@vanilla-extract/css'
import { spacings } from '~/kit/styles/tokens'

export const page = style({ display: 'grid', gap: spacings.s24 })
