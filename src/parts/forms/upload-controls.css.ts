/*
 * Styles the stack, captions and drop hint of uploads.
 */
import { style } from '@vanilla-extract/css'
import { typographyCss } from '~/kit/styles/mixins'
import { colors, spacings } from '~/kit/styles/tokens'

/**
 * `minWidth: 0` lets it shrink inside a grid or flexbox.
 */
export const files = style({ display: 'grid', gap: spacings.s8, minWidth: 0 })
export const caption = style({ ...typographyCss('caption'), color: colors.neutral600 })
export const dropText = style({ marginInlineStart: spacings.s8 })
