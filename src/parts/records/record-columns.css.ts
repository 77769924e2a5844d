import { style } from '@vanilla-extract/css'
import { link } from '~/kit/styles/text.css'
import { colors } from '~/kit/styles/tokens'

export { link }

/** As high as its row, for a thumb. */
export const button = style([link, { minHeight: 44, textAlign: 'start', cursor: 'pointer' }])

export const disabled = style({ color: colors.neutral600 })
export const disabledPicture = style({ opacity: 0.5 })
