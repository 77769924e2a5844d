import { style } from '@vanilla-extract/css'
import { visuallyHiddenCss } from '~/kit/styles/mixins'

export const hidden = style(visuallyHiddenCss())
