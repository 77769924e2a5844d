/*
 * Keeps the preview's field from growing wider than 420 pixels.
 */
import { style } from '@vanilla-extract/css'

export const field = style({ maxWidth: 420 })
