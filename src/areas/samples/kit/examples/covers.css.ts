/*
 * Gives sample covers one full-width, rounded box of fixed height.
 */
import { style } from '@vanilla-extract/css'
import { radii } from '~/kit/styles/tokens'

export const cover = style({ width: '100%', height: 120, borderRadius: radii.lg })
