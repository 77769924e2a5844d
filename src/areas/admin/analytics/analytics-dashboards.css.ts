/*
 * Stacks the dashboard page in one column, which minmax(0, 1fr) lets shrink below its content's
 * width.
 */
import { style } from '@vanilla-extract/css'
import { spacings } from '~/kit/styles/tokens'

export const page = style({ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: spacings.s12 })
