/*
 * Rows with a handle, a small picture and fields that take the remaining width.
 */
import { style } from '@vanilla-extract/css'
import { radii, spacings } from '~/kit/styles/tokens'

export const list = style({ display: 'grid', gap: spacings.s16 })
export const part = style({ display: 'flex', alignItems: 'start', gap: spacings.s8 })
/**
 * With minWidth 0, long contents can't push the row wider.
 */
export const fields = style({ display: 'grid', flex: 1, gap: spacings.s8, minWidth: 0 })
export const picture = style({ flex: 'none', width: 72, borderRadius: radii.md })
