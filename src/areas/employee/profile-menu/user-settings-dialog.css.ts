/*
 * Lays out the dialog's body as a grid with gaps.
 */
import { style } from '@vanilla-extract/css'
import { spacings } from '~/kit/styles/tokens'

export const tabs = style({ display: 'grid', gap: spacings.s16, alignContent: 'start' })
